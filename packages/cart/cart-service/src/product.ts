import type {Product} from '@lmco/smodule-products';
import type {ItemSelector} from './items';
import {convertProductOptionsToSelectedOptions} from './items';

/** The fields of a product that the cart needs. */
export type CartProduct = Pick<
  Product,
  | 'id'
  | 'serverId'
  | 'storeId'
  | 'retailerSku'
  | 'options'
  | 'maxPerOrder'
  | 'price'
  | 'originalPrice'
  | 'unitPrice'
  | 'discount'
  | 'priceType'
  | 'gramsPerUnit'
  | 'bmplValues'
> &
  Partial<Product>;

/** Identifies a product in a store, with any options. */
export type ProductPlace = {
  readonly storeId: string | number | null | undefined;
  readonly retailerSku: string | null | undefined;
};

export const toSelector = ({
  storeId,
  retailerSku,
  options,
}: ProductPlace & Partial<Pick<Product, 'options'>>): ItemSelector => ({
  storeId: String(storeId ?? 0),
  retailerSku: retailerSku ?? '',
  options: convertProductOptionsToSelectedOptions(options ?? []),
});
