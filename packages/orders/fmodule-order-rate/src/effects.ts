import {e} from '@lmco/core-runtime';
import type {MapPaddings, MapPoint} from '@lmco/utils-map';

export {makeDismissBottomSheetEffect, makePresentBottomSheetEffect} from '@lmco/effects-bottom-sheet';

export const EFFECTS = 'fmodule-order-rate';

export const effects = e.effects(
  {
    MoveToPoints: e.payload<{
      readonly id: string;
      readonly points: readonly MapPoint[];
      readonly scale?: number | undefined;
      readonly paddings?: MapPaddings | undefined;
    }>(),
  },
  EFFECTS,
);

/** Moves the map with this ID so that all points are visible. */
export const makeMoveToPointsEffect = (
  id: string,
  points: readonly MapPoint[],
  scale?: number,
  paddings?: MapPaddings,
) => effects.MoveToPoints({id, points, scale, paddings});
