import type {DispatchEffect, Env} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Listener} from './ids';
import {daas} from './ids';
import type {ShowParams} from './messages';
import {msgs} from './messages';

/** Whether a courier would take a parcel at the customer's address. */
export const isDaasEnabledFromEnv = (env: Pick<Env, 'state'>): boolean => daas.read(env)?.isEnabled ?? false;

export const availabilityEffects = e.effects(
  {listen: e.payload<Listener>()},
  'smodule-daas-select-address/availability',
);

/** Tells the instance whenever that changes. The main page asks long before anybody knows. */
export const addDaasAvailabilityListener = availabilityEffects.listen;

/** Asks about this address in place of the customer's own. */
export const setDaasSelectedAddress = (address: ShipAddress): DispatchEffect =>
  daas.send(msgs.checkAvailability(address));

/** Opens the page on which a parcel is sent. With a claim's id it begins with the points of that one. */
export const showDaasFx = (params: ShowParams): DispatchEffect => daas.send(msgs.show(params));

/** The task of the start. Nobody waits for the answer. */
export const makeSharedDaas = () => ({
  id: 'shared-daas-modules',
  run: (resolve: () => void): void => {
    void daas.spawn();
    resolve();
  },
});
