import type {AnswerType, Effect, Env, SpawnAnswer, StateProvider} from '@lmco/core-runtime';
import {deliveryDates} from './ids';
import type {ReloadInvoker} from './messages';
import {makeReloadMsg} from './messages';
import type {Flags} from './state';

export const newDeliveryDatesPublicApi = {
  spawn: (flags: Flags, resultMsg: AnswerType<SpawnAnswer>): Effect =>
    deliveryDates.start({flags, resultMsg}),
  /** Asks for the hours again. What has become of the chosen one takes the place of the notice that shows. */
  reload: (instanceId: string, invoker?: ReloadInvoker, notice?: string): Effect =>
    deliveryDates.send(makeReloadMsg(invoker, notice), instanceId),
};

const read = (from: StateProvider | Pick<Env, 'state'>, instanceId: string | undefined) =>
  instanceId === undefined ? undefined : deliveryDates.read(from, instanceId);

/** The chosen hour costs more, since many order for it. */
export const selectIsSurgeFromStateProvider = (provider: StateProvider, instanceId?: string): boolean => {
  const state = read(provider, instanceId);
  return state?.type === 'Loaded' && state.data.selectedSlot.isSurge;
};

export const selectIsNewSlotsLoadingFromStateProvider = (
  provider: StateProvider,
  instanceId?: string,
): boolean => read(provider, instanceId)?.type === 'Loading';

/** The order doesn't have the chosen hour yet: nothing may be placed before it does. */
export const selectIsSlotSaving = (
  from: StateProvider | Pick<Env, 'state'>,
  instanceId: string | undefined,
): boolean => {
  const state = read(from, instanceId);
  return state?.type === 'Loaded' && state.data.savingCount > 0;
};
