export const BANNER_HEIGHT = 130;
/** Width of the finger's stroke, and side of a grid cell. */
export const STROKE_WIDTH = 40;
export const BACKGROUND_COLOR = '#d8e4f8';
/** The part that must be scratched to open the banner. */
const LIMIT_PERCENTAGE = 0.9;

type Point = {readonly x: number; readonly y: number};

/** Returns the centres of the cells that fit on a cover of this width. */
export const makeGrid = (width: number): readonly Point[] => {
  const [columns, rows] = [width, BANNER_HEIGHT].map(length => Math.floor(length / STROKE_WIDTH));
  const [left, top] = [(width - columns! * STROKE_WIDTH) / 2, (BANNER_HEIGHT - rows! * STROKE_WIDTH) / 2];
  return Array.from({length: columns! * rows!}, (_, place) => ({
    x: left + ((place % columns!) + 0.5) * STROKE_WIDTH,
    y: top + (Math.floor(place / columns!) + 0.5) * STROKE_WIDTH,
  }));
};

const distanceToStroke = (point: Point, from: Point, to: Point): number => {
  const [along, down] = [to.x - from.x, to.y - from.y];
  const length = along ** 2 + down ** 2;
  const part = length === 0 ? 0 : ((point.x - from.x) * along + (point.y - from.y) * down) / length;
  const nearest = Math.min(1, Math.max(0, part));
  return Math.hypot(point.x - from.x - nearest * along, point.y - from.y - nearest * down);
};

export const findCoveredCells = (grid: readonly Point[], from: Point, to: Point): readonly number[] =>
  grid.flatMap((point, place) => (distanceToStroke(point, from, to) <= STROKE_WIDTH / 2 ? place : []));

export const isScratched = (count: number, all: number): boolean => count >= all * LIMIT_PERCENTAGE;
