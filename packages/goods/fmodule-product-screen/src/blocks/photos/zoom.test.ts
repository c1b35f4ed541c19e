import {expect, it} from 'vitest';
import {getNextPage, movePhoto, NOT_ZOOMED, toggleZoom, zoomPhoto} from './zoom';

const frame = {width: 400, height: 800};

it('zooms in around the fingers and keeps the photo inside its frame', () => {
  const point = {x: 100, y: 50};
  const close = zoomPhoto(NOT_ZOOMED, 4, point, frame);
  // In the frame, a point of the photo is at `offset + scale × its position in the photo`.
  expect(close.x + close.scale * point.x).toBe(point.x);
  expect(zoomPhoto(close, 10, point, frame)).toEqual(close);
  expect(movePhoto(close, {x: 9999, y: -9999}, frame)).toEqual({scale: 4, x: 600, y: -400});
  expect(zoomPhoto(close, 0.01, {x: 7, y: 7}, frame)).toEqual(NOT_ZOOMED);
  expect(movePhoto(NOT_ZOOMED, {x: 30, y: 30}, frame)).toEqual(NOT_ZOOMED);
});

it('zooms in with one double tap and out with the next', () => {
  const close = toggleZoom(NOT_ZOOMED, {x: 0, y: 0}, frame);
  expect(close.scale).toBeGreaterThan(2);
  expect(toggleZoom(close, {x: 80, y: 0}, frame)).toEqual(NOT_ZOOMED);
});

it.each([
  ['a long drag', 0, -0.4, 0, 1],
  ['a short drag', 0, -0.1, 0, 0],
  ['a short, quick drag', 1, 0.1, 2, 0],
  ['a drag that is reversed at the end', 1, 0.2, -3, 1],
  ['a drag beyond the last photo', 2, -0.9, -5, 2],
  ['a drag beyond the first photo', 0, 0.9, 5, 0],
])('selects the next photo: %s', (_, page, drag, speed, next) => {
  expect(getNextPage(page, 3, drag, speed)).toBe(next);
});
