import type {StateSource} from '@lmco/core-runtime';
import {olvaPrimeInfo} from './ids';
import type {OlvaPrimePublicState} from './state';

/** Nothing while the service hasn't begun. */
export const readOlvaPrimeInfo = (from: StateSource): OlvaPrimePublicState | undefined =>
  olvaPrimeInfo.read(from);

export const selectIsOlvaPrimeSubscriptionActiveFromEnv = (from: StateSource): boolean =>
  readOlvaPrimeInfo(from)?.isOlvaPrimeSubscriptionActive ?? false;
