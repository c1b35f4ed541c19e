import type {Env} from '@lmco/core-runtime';
import {pickBy} from '@lmco/core-utils';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import type {CheckoutOption, CheckoutOptions, DaasAddress} from './records';

export type AddressDetails = Pick<CheckoutOption, 'sflat' | 'entrance' | 'intercom' | 'floor'>;

/** Nothing for a door of which nothing is known, unless all four are wanted. */
export const getAddressDetailsForAnalytics = (
  {sflat = '', entrance = '', intercom = '', floor = ''}: AddressDetails,
  force = false,
): readonly string[] => {
  const details = [sflat, entrance, intercom, floor];
  return force || details.some(Boolean) ? details : [];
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
