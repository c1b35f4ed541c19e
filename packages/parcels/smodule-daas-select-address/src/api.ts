import type {AnswerType, DispatchEffect, Env, MessageOf} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';

type Listener = {readonly moduleId: string; readonly responseMsg: AnswerType<unknown>};

const msgs = m.messages({
  addListener: m.payload<Listener>(),
  show: m.payload<{readonly source?: string}>(),
});

// Awaits its feature: smodule-daas-select-address itself, parcels by courier. Until it runs nobody is offered any.
const parcels = singleModule<MessageOf<typeof msgs>, {readonly isEnabled: boolean}>(
  'smodule-daas-select-address',
  'uniq_id',
);

/** Whether a courier would take a parcel at the customer's address. */
export const isDaasEnabledFromEnv = (env: Pick<Env, 'state'>): boolean =>
  parcels.read(env)?.isEnabled ?? false;

export const addDaasAvailabilityListener = (listener: Listener): DispatchEffect =>
  parcels.send(msgs.addListener(listener));

export const showDaasFx = (parameters: {readonly source?: string}): DispatchEffect =>
  parcels.send(msgs.show(parameters));
