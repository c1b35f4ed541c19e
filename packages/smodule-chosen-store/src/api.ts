/*
 * Lets other modules follow and read the chosen store. Following sends a message with the
 * subscriber's module id and the message type it wants back, while reading takes the value from
 * the module's state in env.
 */
import type {Env, MessageOf} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';

export type ChosenStore = {readonly id: string; readonly vertical: string};

/**
 * Both fields are optional and read independently. The id here is a number, whereas the id inside
 * ChosenStore is a string.
 */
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
const chosenStore = singleModule<MessageOf<typeof msgs>, PublicState>('chosen-store', 'smodule');
export const instanceModuleId = chosenStore.id;

export const publicChosenStoreApi = {
  subscribeToChosenStore: (subscriber: Subscriber) => chosenStore.send(msgs.subscribeToStore(subscriber)),
  subscribeToChosenStoreId: (subscriber: Subscriber) => chosenStore.send(msgs.subscribeToStoreId(subscriber)),
};

export const getChosenStoreFromEnv = (env: Pick<Env, 'state'>): ChosenStore | undefined =>
  chosenStore.read(env)?.chosenStore;

/**
 * An id of 0 is read as null too, unlike with a nullish check.
 */
export const getChosenStoreIdFromEnv = (env: Pick<Env, 'state'>): number | null =>
  chosenStore.read(env)?.chosenStoreId || null;
