import type {Env} from '@lmco/core-runtime';
import {pick} from '@lmco/core-utils';
import type {Traits} from './state';

/** What is known at the start; the rest comes with the customer, the store and the order. */
export const makeTraits = ({appSystemInfo, config, isAuthorized, platform}: Env): Traits => ({
  appVersion: appSystemInfo.appVersion,
  backendIsAuthorised: isAuthorized,
  flavour: platform === 'android' ? config.FLAVOR : 'none',
  // Whose services the phone has: its store's.
  ...(platform === 'android' && {cloudServices: config.FLAVOR}),
});

const OF_NO_CUSTOMER = [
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

/** After a sign-out: the next customer must not be taken for the one before, nor for the owner of their order. */
export const withoutCustomer = (traits: Traits): Traits => ({
  ...pick(traits, OF_NO_CUSTOMER),
  backendIsAuthorised: false,
});
