const {getDefaultConfig} = require('expo/metro-config');
const {versionOfDoors} = require('./scripts/doors');

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('woff2');
config.cacheVersion = `${config.cacheVersion ?? ''}${versionOfDoors()}`;

// Libraries load it where it is installed. In a browser @lmco/core-animation does its work, 700 KB lighter.
const phonesOnly = new Set(['react-native-reanimated', 'react-native-worklets']);

config.resolver.resolveRequest = (context, name, platform) => {
  if (platform === 'web' && phonesOnly.has(name)) return {type: 'empty'};
  // The gallery of components stands in for the app's root view, so it needs no project of its own.
  if (process.env.GALLERY && name === './src/app/begin') return {type: 'empty'};
  const isGallery = process.env.GALLERY && name === './src/app/app';
  return context.resolveRequest(context, isGallery ? './gallery' : name, platform);
};

module.exports = config;
