/** Position of a photo in its frame: its scale, and its distance from the centre. */
export type PhotoPosition = {readonly scale: number; readonly x: number; readonly y: number};
export type Size = {readonly width: number; readonly height: number};

export const NOT_ZOOMED: PhotoPosition = {scale: 1, x: 0, y: 0};
const MAX_SCALE = 4;
const DOUBLE_TAP_SCALE = 2.5;

const clamp = (value: number, limit: number): number => {
  'worklet';
  return limit === 0 ? 0 : Math.min(Math.max(value, -limit), limit);
};

/** Keeps the photo inside the frame. Photos are square and fill the shorter side of the frame. */
const clampToFrame = ({scale, x, y}: PhotoPosition, {width, height}: Size): PhotoPosition => {
  'worklet';
  const side = Math.min(width, height) * scale;
  return {scale, x: clamp(x, Math.max(side - width, 0) / 2), y: clamp(y, Math.max(side - height, 0) / 2)};
};

/** Moves a zoomed photo. Its edges stop at the edges of the frame. */
export const movePhoto = (
  place: PhotoPosition,
  by: {readonly x: number; readonly y: number},
  frame: Size,
): PhotoPosition => {
  'worklet';
  return clampToFrame({scale: place.scale, x: place.x + by.x, y: place.y + by.y}, frame);
};

/** Scales the photo around the fingers. `point` is measured from the centre of the frame. */
export const zoomPhoto = (
  place: PhotoPosition,
  times: number,
  point: {readonly x: number; readonly y: number},
  frame: Size,
): PhotoPosition => {
  'worklet';
  const scale = Math.min(Math.max(place.scale * times, 1), MAX_SCALE);
  const grown = scale / place.scale;
  return clampToFrame(
    {scale, x: point.x - (point.x - place.x) * grown, y: point.y - (point.y - place.y) * grown},
    frame,
  );
};

/** A double tap zooms in, and the next one zooms out. */
export const toggleZoom = (
  place: PhotoPosition,
  point: {readonly x: number; readonly y: number},
  frame: Size,
): PhotoPosition => {
  'worklet';
  return place.scale > 1 ? NOT_ZOOMED : zoomPhoto(place, DOUBLE_TAP_SCALE, point, frame);
};

/** The photo at which the row stops after a drag. `drag` and `speed` are measured in widths of the frame. */
export const getNextPage = (page: number, pages: number, drag: number, speed: number): number => {
  'worklet';
  const isMeant = Math.abs(drag) > 0.3 || (Math.abs(speed) > 1 && speed * drag > 0);
  const next = isMeant ? page - Math.sign(drag) : page;
  return Math.min(Math.max(next, 0), pages - 1);
};
