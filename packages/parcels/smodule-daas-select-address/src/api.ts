import type {DispatchEffect, Env} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Listener} from './ids';
import {daas} from './ids';
import type {ShowParams} from './messages';
import {msgs} from './messages';

/** Whether couriers pick up parcels at the customer's address. */
export const isDaasEnabledFromEnv = (env: Pick<Env, 'state'>): boolean => daas.read(env)?.isEnabled ?? false;

export const availabilityEffects = e.effects(
  {listen: e.payload<Listener>()},
  'smodule-daas-select-address/availability',
);

/** Notifies a module when availability changes. The main page subscribes before the first response. */
export const addDaasAvailabilityListener = availabilityEffects.listen;

/** Checks availability at this address instead of the customer's own one. */
export const setDaasSelectedAddress = (address: ShipAddress): DispatchEffect =>
  daas.send(msgs.checkAvailability(address));

/** Opens the parcel flow. If `claimId` is set, the points of that claim are filled in. */
export const showDaasFx = (params: ShowParams): DispatchEffect => daas.send(msgs.show(params));

/** Start task of the app. It spawns the module and doesn't wait for the response about availability. */
export const makeSharedDaas = () => ({
  id: 'shared-daas-modules',
  run: (resolve: () => void): void => {
    void daas.spawn();
    resolve();
  },
});
