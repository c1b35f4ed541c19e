import type {Env} from '@lmco/core-runtime';
import {genModuleId, m, makeDispatchEffect} from '@lmco/core-runtime';

export type ChosenStore = {readonly id: string; readonly vertical: string};

export type PublicState = {
  readonly chosenStoreId?: number;
  readonly chosenStore?: ChosenStore;
};

type Subscriber = {readonly moduleId: string; readonly resultMsg: string};

const msgs = m.messages({
  subscribeToStore: m.payload<Subscriber>(),
  subscribeToStoreId: m.payload<Subscriber>(),
});

// Awaits its feature: the choice of a store. Until it runs no store is chosen, and subscribers hear nothing.
export const instanceModuleId = genModuleId<unknown, PublicState>('chosen-store', 'smodule');

export const publicChosenStoreApi = {
  subscribeToChosenStore: (subscriber: Subscriber) =>
    makeDispatchEffect(msgs.subscribeToStore(subscriber), instanceModuleId),
  subscribeToChosenStoreId: (subscriber: Subscriber) =>
    makeDispatchEffect(msgs.subscribeToStoreId(subscriber), instanceModuleId),
};

export const getChosenStoreFromEnv = (env: Pick<Env, 'state'>): ChosenStore | undefined =>
  env.state.get(instanceModuleId)?.chosenStore;

export const getChosenStoreIdFromEnv = (env: Pick<Env, 'state'>): number | null =>
  env.state.get(instanceModuleId)?.chosenStoreId || null;
