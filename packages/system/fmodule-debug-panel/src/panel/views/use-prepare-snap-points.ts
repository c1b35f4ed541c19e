import {useMemo} from 'react';
import type {SnapPoint} from '../contents';
import {debugContentMap} from '../contents';
import type {State} from '../model';
import {isProductionMode} from '../model';

const CUSTOMER_SNAP_POINTS: readonly SnapPoint[] = [250];
const DEFAULT_SNAP_POINTS: readonly SnapPoint[] = ['90%'];

export const usePrepareSnapPoints = (state: State): readonly SnapPoint[] =>
  useMemo(
    () =>
      isProductionMode(state)
        ? CUSTOMER_SNAP_POINTS
        : (debugContentMap[state.data.debugContent]?.snapPoints ?? DEFAULT_SNAP_POINTS),
    [state],
  );
