import type {Env} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {pickBy} from '@lmco/core-utils';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import type {CheckoutOption, CheckoutOptions, DaasAddress} from './records';

export type AddressDetails = Pick<CheckoutOption, 'sflat' | 'entrance' | 'intercom' | 'floor'>;

const DOOR_FIELDS = ['sflat', 'entrance', 'intercom', 'floor'] as const;

/** Returns only the city: analytics get no more of the address. */
export const formatAddressForAnalytics = (place: Pick<DaasAddress, 'address'> | null | undefined): string =>
  place?.address?.city ?? '';

/** Returns the names of filled fields, not their values. An empty form gives `[]`, except with `force`. */
export const getAddressDetailsForAnalytics = (details: AddressDetails, force = false): readonly string[] => {
  const filled = DOOR_FIELDS.map(field => (details[field] ? field : ''));
  return force || filled.some(Boolean) ? filled : [];
};

export const getFullAddressDetailsForAnalytics = (
  details: AddressDetails,
  address: string | undefined,
): readonly string[] => [address || '', ...getAddressDetailsForAnalytics(details, true)];

type SavedAddress = ShipAddress & {
  readonly [Part in 'apartment' | 'floor' | 'doorPhone' | 'entrance']?: string | null | undefined;
};

/** Converts the door details of a saved address to form fields. Returns undefined if it has none. */
export const toDoorFields = ({
  apartment,
  floor,
  doorPhone,
  entrance,
}: SavedAddress): AddressDetails | undefined => {
  const door = pickBy({sflat: apartment, floor, intercom: doorPhone, entrance}, Boolean) as AddressDetails;
  return Object.keys(door).length > 0 ? door : undefined;
};

export type DefaultAddressParams = {
  readonly addressFrom?: DaasAddress;
  readonly checkoutOptions?: CheckoutOptions;
};

/** By default, parcels are picked up at the customer's last shipping address. */
export const getDefaultDaasAddressParamsFromEnv = (env: Pick<Env, 'state'>): DefaultAddressParams => {
  const address = getLastShippingAddress(env);
  if (!address) return {};
  const {lat, lon, city, street, building} = address;
  const displayText = [city, street, building].filter(Boolean).join(', ');
  const from = toDoorFields(address);
  return {
    addressFrom: {lat, lon, address: {city, street, building}, ...(displayText && {displayText})},
    ...(from && {checkoutOptions: {from}}),
  };
};
