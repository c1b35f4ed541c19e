/**
 * Builds one Lottie document when the module loads, together with the route under which ads link
 * to it. Nine layers share the same motion and differ only in position, start, size and colour,
 * all computed from the layer's number, so the result is the same each time.
 */
export const AD_ANIMATION_ROUTE = '/ad_animations/bubbles.json';

const WIDTH = 360;
const HEIGHT = 240;
/** At 30 frames per second. */
const FRAMES = 60;

const fixedValue = <T>(k: T) => ({a: 0, k});
/**
 * Takes half of the 60 frames. The latest start is 28, so the last bubble finishes at frame 58,
 * within the animation.
 */
const animatedValue = (from: readonly number[], to: readonly number[], start: number) => ({
  a: 1,
  k: [
    {t: start, s: from, i: {x: [0.5], y: [1]}, o: {x: [0.3], y: [0]}},
    {t: start + FRAMES / 2, s: to},
  ],
});

const COLOURS = [
  [0.89, 0.86, 0.96, 1],
  [0.84, 0.93, 0.95, 1],
  [0.99, 0.91, 0.72, 1],
];

/** A Lottie animation of bubbles that rise over a shelf and fade. */
export const bubbles = {
  v: '5.7.0',
  fr: 30,
  ip: 0,
  op: FRAMES,
  w: WIDTH,
  h: HEIGHT,
  assets: [],
  layers: Array.from({length: 9}, (_, place) => {
    // Centres each bubble in one of nine equal columns: the first is at 20, the last at 340.
    const x = (WIDTH * (place + 0.5)) / 9;
    // Staggers the starts: 0, 7, 14, 21, 28, then 35 wraps to 5.
    const start = (place * 7) % (FRAMES / 2);
    const size = 14 + ((place * 5) % 12);
    return {
      ty: 4,
      ind: place + 1,
      nm: `bubble-${place}`,
      ip: start,
      op: FRAMES,
      st: 0,
      ks: {
        o: animatedValue([90], [0], start),
        r: fixedValue(0),
        p: animatedValue([x, HEIGHT + size, 0], [x + 12, HEIGHT * 0.2, 0], start),
        a: fixedValue([0, 0, 0]),
        s: fixedValue([100, 100, 100]),
      },
      shapes: [
        {ty: 'el', p: fixedValue([0, 0]), s: fixedValue([size, size])},
        {ty: 'fl', c: fixedValue(COLOURS[place % COLOURS.length]), o: fixedValue(100), r: 1},
      ],
    };
  }),
};
