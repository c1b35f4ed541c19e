import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {raffle} from '../ids';
import {isRaffleLoadedState} from '../state';

const info = createMemo(() => {
  const state = raffle.read(stateProvider);
  return isRaffleLoadedState(state) ? state.data : undefined;
});

/** Whether it isn't known yet if there is a raffle. */
const isRaffleUnknown = createMemo(() => {
  const type = raffle.read(stateProvider)?.type;
  return type === undefined || type === 'LOADING';
});
export const useIsRaffleUnknown = () => useSignal(isRaffleUnknown).state;

/** Returns the raffle's banners as soon as they are known. */
export const useRaffleInfo = () => useSignal(info).state;
