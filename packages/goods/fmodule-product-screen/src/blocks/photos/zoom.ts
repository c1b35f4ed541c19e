/** Where a photo stands in its frame: how large, and how far from the middle. */
export type Place = {readonly scale: number; readonly x: number; readonly y: number};
export type Size = {readonly width: number; readonly height: number};

export const AT_REST: Place = {scale: 1, x: 0, y: 0};
const MAX_SCALE = 4;
const TAP_SCALE = 2.5;

const clamp = (value: number, limit: number): number => {
  'worklet';
  return limit === 0 ? 0 : Math.min(Math.max(value, -limit), limit);
};

/** Photos are square: they fill the frame's width, or its height where that is the shorter side. */
const hold = ({scale, x, y}: Place, {width, height}: Size): Place => {
  'worklet';
  const side = Math.min(width, height) * scale;
  return {scale, x: clamp(x, Math.max(side - width, 0) / 2), y: clamp(y, Math.max(side - height, 0) / 2)};
};

/** The edges of an enlarged photo come no further than to those of the frame. */
export const movePhoto = (place: Place, by: {readonly x: number; readonly y: number}, frame: Size): Place => {
  'worklet';
  return hold({scale: place.scale, x: place.x + by.x, y: place.y + by.y}, frame);
};

/** What lies under the fingers stays under them. `point` is counted from the frame's middle. */
export const zoomPhoto = (
  place: Place,
  times: number,
  point: {readonly x: number; readonly y: number},
  frame: Size,
): Place => {
  'worklet';
  const scale = Math.min(Math.max(place.scale * times, 1), MAX_SCALE);
  const grown = scale / place.scale;
  return hold(
    {scale, x: point.x - (point.x - place.x) * grown, y: point.y - (point.y - place.y) * grown},
    frame,
  );
};

/** A double tap comes close, and the next one goes back. */
export const tapPhoto = (
  place: Place,
  point: {readonly x: number; readonly y: number},
  frame: Size,
): Place => {
  'worklet';
  return place.scale > 1 ? AT_REST : zoomPhoto(place, TAP_SCALE, point, frame);
};

/** The page at which a row of photos comes to rest, after a drag that is given in widths of the frame. */
export const getNextPage = (page: number, pages: number, drag: number, speed: number): number => {
  'worklet';
  const isMeant = Math.abs(drag) > 0.3 || (Math.abs(speed) > 1 && speed * drag > 0);
  const next = isMeant ? page - Math.sign(drag) : page;
  return Math.min(Math.max(next, 0), pages - 1);
};
