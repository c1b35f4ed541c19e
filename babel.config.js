// A browser runs everything on one thread: no function needs a copy of itself for another one there.
module.exports = api => {
  api.cache.forever();
  return {presets: [['babel-preset-expo', {web: {worklets: false, reanimated: false}}]]};
};
