const { getDefaultConfig } = require('expo/metro-config');

const { packMapPages } = require('./tools/map-page');

const config = getDefaultConfig(__dirname);
const mapPages = packMapPages();

// Build constants are written into the code, which the cache would otherwise keep from the last build.
config.cacheVersion = [process.env.EXPO_PUBLIC_API_URL, process.env.EXPO_PUBLIC_TEST_BUILD].join('|');

config.resolver.assetExts.push('woff2');
// .data holds the local service's numbers and tokens; the bundler would hand them to any page as a script.
config.resolver.blockList = [/\/\.data(\/.*)?$/, /\/service\/.*/, /\/e2e\/.*/, /\.test\.tsx?$/];

// A module runs when something of it is first used: the first picture needs only half of them.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

config.transformer.babelTransformerPath = require.resolve('./tools/icon-transformer');

config.resolver.resolveRequest = (context, name, platform) => {
  if (Object.hasOwn(mapPages, name)) return { type: 'sourceFile', filePath: mapPages[name] };
  if (platform === 'web' && name === 'react-native/src/private/featureflags/ReactNativeFeatureFlags') {
    return { type: 'sourceFile', filePath: require.resolve('./src/platform/view/list-flags.js') };
  }
  // The router's native tabs and toolbars, which the app doesn't use, would bring a symbol font of 1 MB along.
  if (/^(expo-symbols|@expo\/ui)\b/.test(name) && context.originModulePath.includes('expo-router')) {
    return { type: 'empty' };
  }
  // The stack's browser build has no back swipe; its phone version works in a browser as well.
  const swipe =
    platform === 'web' &&
    name === '../GestureHandler' &&
    context.originModulePath.includes('react-navigation/stack');
  return context.resolveRequest(context, swipe ? '../GestureHandlerNative' : name, platform);
};

// The bundler hands out the project's files. It listens on this machine only, where foreign pages are open too.
config.server.enhanceMiddleware = (next) => (request, answer, onward) => {
  const { host = '', 'sec-fetch-site': site, 'sec-fetch-mode': mode } = request.headers;
  const local = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(host);
  if (local && (site !== 'cross-site' || mode === 'navigate')) return next(request, answer, onward);
  answer.writeHead(403).end();
};

module.exports = config;
