import type {Env} from '@lmco/core-runtime';
import {pickBy} from '@lmco/core-utils';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import type {CheckoutOption, CheckoutOptions, DaasAddress} from './records';

export type AddressDetails = Pick<CheckoutOption, 'sflat' | 'entrance' | 'intercom' | 'floor'>;

const DOOR = ['sflat', 'entrance', 'intercom', 'floor'] as const;

/** Analytics learn the town. */
export const formatAddressForAnalytics = (place: Pick<DaasAddress, 'address'> | null | undefined): string =>
  place?.address?.city ?? '';

/** They also learn which fields somebody fills in, not with what. Nothing for an empty form, unless all four are wanted. */
export const getAddressDetailsForAnalytics = (details: AddressDetails, force = false): readonly string[] => {
  const filled = DOOR.map(field => (details[field] ? field : ''));
  return force || filled.some(Boolean) ? filled : [];
};

export const getFullAddressDetailsForAnalytics = (
  details: AddressDetails,
  address: string | undefined,
): readonly string[] => [address || '', ...getAddressDetailsForAnalytics(details, true)];

export type DefaultAddressParams = {
  readonly addressFrom?: DaasAddress;
  readonly checkoutOptions?: CheckoutOptions;
};

/** Parcels leave from where the customer's orders come to, until another place is chosen. */
export const getDefaultDaasAddressParamsFromEnv = (env: Pick<Env, 'state'>): DefaultAddressParams => {
  const address = getLastShippingAddress(env);
  if (!address) return {};
  const {lat, lon, city, street, building, apartment, floor, doorPhone, entrance} = address;
  const displayText = [city, street, building].filter(Boolean).join(', ');
  const from = pickBy({sflat: apartment, floor, intercom: doorPhone, entrance}, Boolean) as AddressDetails;
  return {
    addressFrom: {lat, lon, address: {city, street, building}, ...(displayText && {displayText})},
    ...(Object.keys(from).length > 0 && {checkoutOptions: {from}}),
  };
};
