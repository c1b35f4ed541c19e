import {sumRoubles} from '@lmco/core-utils';
import type {Product} from '@lmco/smodule-products';
import type {ItemSelector, SelectedOption} from './items';
import {convertProductOptionsToSelectedOptions, convertToProductSelectedOptions} from './items';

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

/** Returns the product with its selected options, and with their price added. */
export const withChoice = <P extends CartProduct>(product: P, options: CartProduct['options']): P => {
  const chosen = options.flatMap(({items}) => items.filter(({selected}) => selected));
  const extra = sumRoubles(chosen.map(({price}) => price ?? 0));
  return {
    ...product,
    options,
    price: product.price + extra,
    originalPrice: product.originalPrice + extra,
    unitPrice: product.unitPrice + extra,
  };
};

/** Returns the product with the options of a cart line, and with their price added. */
export const withLineOptions = <P extends CartProduct>(
  product: P,
  selectedOptions: readonly SelectedOption[],
): P => {
  const options = convertToProductSelectedOptions(selectedOptions).map(group => {
    const known = product.options.find(({id}) => id === group.id);
    const items = group.items.map(item => ({
      ...item,
      ...known?.items.find(({sku}) => sku === item.sku),
      selected: true,
    }));
    return {...group, title: known?.title ?? '', items};
  });
  return withChoice(product, options);
};
