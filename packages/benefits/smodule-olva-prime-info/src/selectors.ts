import type {StateSource} from '@lmco/core-runtime';
import {olvaPrimeInfo} from './ids';
import type {OlvaPrimePublicState} from './state';

/** `undefined` until the module has started. */
export const readOlvaPrimeInfo = (from: StateSource): OlvaPrimePublicState | undefined =>
  olvaPrimeInfo.read(from);

export const selectIsOlvaPrimeSubscriptionActiveFromEnv = (from: StateSource): boolean =>
  readOlvaPrimeInfo(from)?.isOlvaPrimeSubscriptionActive ?? false;
