import type {Env} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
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

type SavedAddress = ShipAddress & {
  readonly [Part in 'apartment' | 'floor' | 'doorPhone' | 'entrance']?: string | null | undefined;
};

/** What an address knows of the door, as the forms call it; nothing when it is only a house. */
export const toDoor = ({apartment, floor, doorPhone, entrance}: SavedAddress): AddressDetails | undefined => {
  const door = pickBy({sflat: apartment, floor, intercom: doorPhone, entrance}, Boolean) as AddressDetails;
  return Object.keys(door).length > 0 ? door : undefined;
};

export type DefaultAddressParams = {
  readonly addressFrom?: DaasAddress;
  readonly checkoutOptions?: CheckoutOptions;
};

/** Parcels leave from where the customer's orders come to, until another place is chosen. */
export const getDefaultDaasAddressParamsFromEnv = (env: Pick<Env, 'state'>): DefaultAddressParams => {
  const address = getLastShippingAddress(env);
  if (!address) return {};
  const {lat, lon, city, street, building} = address;
  const displayText = [city, street, building].filter(Boolean).join(', ');
  const from = toDoor(address);
  return {
    addressFrom: {lat, lon, address: {city, street, building}, ...(displayText && {displayText})},
    ...(from && {checkoutOptions: {from}}),
  };
};
