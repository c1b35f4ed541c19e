import type {StateSource} from '@lmco/core-runtime';
import {selectIsTransferring} from '@lmco/fmodule-shipping-type-switcher';
import type {State} from './state';

/**
 * Hides the old time slots while the order changes its delivery method, because a choice among them would be
 * lost.
 */
export const selectShownHours = (state: State, from: StateSource): State =>
  state.type === 'Loaded' && selectIsTransferring(from) ? {type: 'Loading', data: state.data} : state;
