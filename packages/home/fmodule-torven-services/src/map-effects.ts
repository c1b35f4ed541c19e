import {e} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';

export const mapEffects = e.effects(
  {moveToPoint: e.payload<{readonly id: string; readonly point: Point; readonly scale?: number}>()},
  'fmodule-torven-services/effects',
);
