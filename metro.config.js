const {createHash} = require('node:crypto');
const {getDefaultConfig} = require('expo/metro-config');

// Xcode archives for the store alone.
if (process.env.ACTION === 'install' && !process.env.EXPO_PUBLIC_APPLE_APP_ID)
  throw new Error(
    'EXPO_PUBLIC_APPLE_APP_ID is missing, the number of the app in its store: nobody could update it',
  );

/** For the phones; the browser's app is built by Vite. */
const config = getDefaultConfig(__dirname);

// The build's settings are written into the code, and what was transformed once comes from the cache: without this a
// build for customers made after one for testers would be theirs, with its hosts and tools.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
const version = createHash('sha1').update(JSON.stringify(settings.sort())).digest('hex');
config.cacheVersion = `${config.cacheVersion ?? ''}${version}`;

// A module runs when something first asks for it, so features that nobody has opened cost the start nothing. Only
// plain requires can be put off so.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: false, inlineRequires: true},
});

// The phone's journeys add a screen for trying out single views: see e2e/phone/stand.
if (process.env.PHONE_STAND) {
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, name === './src/app/app' ? './e2e/phone/stand' : name, platform);
  // It has threads of its own.
  config.transformerPath = require.resolve('./e2e/phone/transform-once');
  config.maxWorkers = 1;
}

module.exports = config;
