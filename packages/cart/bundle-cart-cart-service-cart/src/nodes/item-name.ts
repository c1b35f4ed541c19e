import {getSizedName} from '@lmco/smodule-products';
import type {CartItemData} from './node';

export const getItemName = ({product, options}: Pick<CartItemData, 'product' | 'options'>): string =>
  options.isRTE ? product.name : getSizedName(product);
