const {namelessFirst, straightThroughDoors} = require('./scripts/doors');

module.exports = api => {
  const isProduction = api.env('production');
  return {
    // A browser runs everything on one thread: no function needs a copy of itself for another one there.
    presets: [['babel-preset-expo', {web: {worklets: false, reanimated: false}}]],
    plugins: isProduction ? [namelessFirst, straightThroughDoors] : [],
  };
};
