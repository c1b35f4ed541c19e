import type {State, StateType} from './state';
import {t} from './texts';

/** `balance` is valid only in the state `READY`. The 0 of the other states must not be shown. */
export const getCheckoutBalanceWidgetState = ({
  type: stateType,
  data,
}: State): {readonly stateType: StateType; readonly balance: number} => ({
  stateType,
  balance: stateType === 'READY' ? data.balance : 0,
});

export const getBalanceWidgetState = (state: State) => {
  const shown = getCheckoutBalanceWidgetState(state);
  const info = t(shown.balance < 0 ? 'negativeBalance' : 'positiveBalance');
  return {...shown, info: shown.stateType === 'READY' ? info : null};
};
