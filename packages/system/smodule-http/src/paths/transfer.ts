import type {AddressParams} from './address-params';
import {stringifyAddressParams} from './address-params';
import type {Id, PathEntry} from './entry';
import {encode, given, withQuery} from './entry';

export type TransferParams = {
  readonly shippingMethodKind: string;
  readonly addressParams: AddressParams;
  readonly pickupStoreId?: Id | null;
};

export const transfer = (entry: PathEntry, params: TransferParams): PathEntry =>
  withQuery(
    entry,
    `shipping_method_kind=${encode(params.shippingMethodKind)}&${stringifyAddressParams(params.addressParams)}${given('pickup_store_id', params.pickupStoreId)}`,
  );
