const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

config.resolver.assetExts.push('woff2');
config.resolver.blockList = [/\/service\/.*/, /\/e2e\/.*/, /\.test\.tsx?$/];

// The stack's browser build has no back swipe; its phone version works in a browser as well.
config.resolver.resolveRequest = (context, name, platform) => {
  const swipe =
    platform === 'web' &&
    name === '../GestureHandler' &&
    context.originModulePath.includes('react-navigation/stack');
  return context.resolveRequest(context, swipe ? '../GestureHandlerNative' : name, platform);
};

module.exports = config;
