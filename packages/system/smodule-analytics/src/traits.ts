import type {Env} from '@lmco/core-runtime';
import {pick} from '@lmco/core-utils';
import type {Traits} from './state';

/** Returns what is known at startup. The rest is added with the customer, the store and the order. */
export const makeTraits = ({appSystemInfo, config, isAuthorized, platform}: Env): Traits => ({
  appVersion: appSystemInfo.appVersion,
  backendIsAuthorised: isAuthorized,
  flavour: platform === 'android' ? config.FLAVOR : 'none',
  // The services on the phone are those of the store that the app came from.
  ...(platform === 'android' && {cloudServices: config.FLAVOR}),
});

const DEVICE_TRAITS = [
  'apiUrl',
  'appVersion',
  'cloudServices',
  'contextSessionId',
  'flavour',
  'gpsAdid',
  'idfa',
  'ip',
  'oaid',
  'retailerId',
  'storeId',
];

/**
 * Removes the customer's data after they have signed out. Otherwise the next customer would be taken for the
 * previous one, or for the owner of their order.
 */
export const removeCustomerTraits = (traits: Traits): Traits => ({
  ...pick(traits, DEVICE_TRAITS),
  backendIsAuthorised: false,
});
