import {e} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';

export const effects = e.effects(
  {
    MoveToPoints: e.payload<{readonly id: string; readonly point: Point}>(),
    /** Moves the map so that all points are visible. */
    ShowPoints: e.payload<{readonly id: string; readonly points: readonly Point[]}>(),
    OpenLocationSettings: e.payload('void'),
  },
  'fmodule-pickup-map',
);

export const makeMoveToPointEffect = (id: string, {lat, lon}: Point) =>
  effects.MoveToPoints({id, point: {lat, lon}});
