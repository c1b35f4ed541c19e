import type {StateSource} from '@lmco/core-runtime';
import {selectIsTransferring} from '@lmco/fmodule-shipping-type-switcher';
import type {State} from './state';

/** While the order changes its way, the hours of the former one are only still there: a choice among them would be lost. */
export const selectShownHours = (state: State, from: StateSource): State =>
  state.type === 'Loaded' && selectIsTransferring(from) ? {type: 'Loading', data: state.data} : state;
