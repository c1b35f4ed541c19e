import type {Product} from '@lmco/smodule-products';
import type {SelectedOptions} from './state';

/** Returns the selected options of a product, or `undefined` if there are none. */
export const convertOptionsToSelectedOptions = (options: Product['options']): SelectedOptions | undefined => {
  const chosen = options
    .map(({id, title, items}) => ({
      id,
      title,
      items: items.filter(({selected}) => selected).map(({name, sku, price}) => ({name, sku, price})),
    }))
    .filter(({items}) => items.length > 0);
  return chosen.length > 0 ? chosen : undefined;
};
