const {getDefaultConfig} = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('woff2');

// The gallery of components stands in for the app's root view, so it needs no project of its own.
if (process.env.GALLERY) {
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, name === './src/app/app' ? './gallery' : name, platform);
}

module.exports = config;
