import type {State, StateType} from './state';
import {t} from './texts';

/** The sum is known only while the state is ready: nobody reads of a balance of 0 that is only on its way. */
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
