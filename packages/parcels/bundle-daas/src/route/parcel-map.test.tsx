import {type MapHandle, regNativePackages} from '@lmco/core-device';
import type {Point} from '@lmco/core-utils';
import {act, useImperativeHandle} from 'react';
import {createRoot} from 'react-dom/client';
import {afterEach, expect, it, vi} from 'vitest';
import {ParcelMap} from './parcel-map';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
afterEach(() => void vi.useRealTimers());

it('doesn’t move back when a late route arrives after the customer has moved the map', () => {
  vi.useFakeTimers();
  const moveToPoints = vi.fn();
  let moveByCustomer = () => {};
  regNativePackages({
    dGisComponent: {
      version: '1.0.0',
      component: ({ref, onCameraPositionChanged}) => {
        useImperativeHandle(ref, () => ({moveToPoints}) as unknown as MapHandle);
        moveByCustomer = () => onCameraPositionChanged?.({isUser: true} as never);
        return null;
      },
    },
  });
  const root = createRoot(document.createElement('div'));
  const countMoves = (from: Point, to: Point, way?: readonly Point[]) => {
    moveToPoints.mockClear();
    act(() => root.render(<ParcelMap id="parcel" from={from} to={to} way={way} />));
    act(() => vi.advanceTimersByTime(100));
    return moveToPoints.mock.calls.length;
  };
  const [home, office, shop] = [56.51, 56.52, 56.53].map(lat => ({lat, lon: 45})) as [Point, Point, Point];
  expect(countMoves(home, office)).toBe(1);
  expect(countMoves(home, office, [home, office])).toBe(1);
  moveByCustomer();
  expect(countMoves(home, office, [home, office])).toBe(0);
  expect(countMoves(home, shop)).toBe(1);
  act(() => root.unmount());
});
