import type {AddressParams} from './address-params';
import {stringifyAddressParams} from './address-params';
import type {Id, PathEntry} from './entry';
import {encode, given} from './entry';

export type TransferParams = {
  readonly shippingMethodKind: string;
  readonly addressParams: AddressParams;
  readonly pickupStoreId?: Id | null;
};

export const transfer = ({path}: PathEntry, params: TransferParams): string =>
  `${path}?shipping_method_kind=${encode(params.shippingMethodKind)}&${stringifyAddressParams(params.addressParams)}${given('pickup_store_id', params.pickupStoreId)}`;
