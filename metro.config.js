const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Build constants are written into the code, which the cache would otherwise keep from the last build.
config.cacheVersion = [process.env.EXPO_PUBLIC_API_URL, process.env.EXPO_PUBLIC_TEST_BUILD].join('|');

config.resolver.assetExts.push('woff2');
// .data holds the local service's numbers and tokens; the bundler would hand them to any page as a script.
config.resolver.blockList = [/\/\.data(\/.*)?$/, /\/service\/.*/, /\/e2e\/.*/, /\.test\.tsx?$/];

// A module runs when something of it is first used: the first picture needs only half of them.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

config.resolver.resolveRequest = (context, name, platform) => {
  if (platform === 'web' && name === 'react-native/src/private/featureflags/ReactNativeFeatureFlags') {
    return { type: 'sourceFile', filePath: require.resolve('./src/platform/list-flags.js') };
  }
  // The stack's browser build has no back swipe; its phone version works in a browser as well.
  const swipe =
    platform === 'web' &&
    name === '../GestureHandler' &&
    context.originModulePath.includes('react-navigation/stack');
  return context.resolveRequest(context, swipe ? '../GestureHandlerNative' : name, platform);
};

module.exports = config;
