import {service} from '@lmco/smodule-navigation';
import type {Product} from '@lmco/smodule-products';
import {useOnceRefocus} from '@lmco/utils-views/views';
import {type OpenedFrom, toProductOrDishPage} from '../open-product';

/** Opens the screen of a product from a component without a module. One hook is enough for a whole list. */
export const useOpenProduct = () =>
  useOnceRefocus((product: Product, from: OpenedFrom) =>
    service.navigate(toProductOrDishPage(product, from)),
  );
