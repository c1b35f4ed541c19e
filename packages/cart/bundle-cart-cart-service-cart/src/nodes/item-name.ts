import {splitSize} from '@lmco/smodule-products';
import type {CartItemData} from './node';

type Item = Pick<CartItemData, 'product' | 'options' | 'composition'>;

/** It says nothing that the amount doesn't. */
const ONE_PIECE = '1 шт';

/** What tells an item from others of its name, its size or what was chosen with it, has a line that is never cut off. */
export const getItemTexts = ({product, options, composition}: Item) => {
  const {name, size} = options.isRTE
    ? {name: product.name, size: product.humanVolume === ONE_PIECE ? undefined : product.humanVolume}
    : splitSize(product);
  // What was chosen says its size itself.
  const details = composition ?? (size || undefined);
  return {title: name, details, spokenName: details ? `${name}, ${details}` : name};
};
