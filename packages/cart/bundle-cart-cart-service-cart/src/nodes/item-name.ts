import {EPriceType} from '@lmco/smodule-products';
import type {CartItemData} from './node';

/** With its size, as a shop has the same goods in several. What is weighed has none, and a dish comes in one. */
export const getItemName = ({product, options}: Pick<CartItemData, 'product' | 'options'>): string => {
  const {name, humanVolume, priceType} = product;
  const size = priceType === EPriceType.PER_KILO || options.isRTE ? '' : humanVolume;
  return size && !name.includes(size) ? `${name}, ${size.replaceAll(' ', '\u00a0')}` : name;
};
