import {convertSignalToAtom, derivedAtom} from '@lmco/core-models';
import {createMemo, stateProvider} from '@lmco/core-runtime';
import {spawnAdultStore} from '../api';
import {adult} from '../ids';
import type {CheckAdultContainer} from './adult-model';

/** Makes the age confirmation available to models. */
export const createCheckAdultContainer = (): CheckAdultContainer => {
  void spawnAdultStore();
  const confirmation = createMemo(() => adult.read(stateProvider)?.isAgeConfirmed ?? false);
  const state = derivedAtom(convertSignalToAtom(confirmation), isAgeConfirmed => ({isAgeConfirmed}));
  return {getState: () => state};
};
