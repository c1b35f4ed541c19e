import {useMemo} from 'react';
import type {SnapPoint} from '../contents';
import {debugContentMap} from '../contents';
import type {State} from '../model';
import {isProductionMode} from '../model';

const FOR_CUSTOMERS: readonly SnapPoint[] = [250];
const NEARLY_ALL: readonly SnapPoint[] = ['90%'];

export const usePrepareSnapPoints = (state: State): readonly SnapPoint[] =>
  useMemo(
    () =>
      isProductionMode(state)
        ? FOR_CUSTOMERS
        : (debugContentMap[state.data.debugContent]?.snapPoints ?? NEARLY_ALL),
    [state],
  );
