import {service} from '@lmco/smodule-navigation';
import type {Product} from '@lmco/smodule-products';
import {useOnceRefocus} from '@lmco/utils-views/views';
import {type OpenedFrom, toOwnPage} from '../open-product';

/** Opens a product's page from a view without a module; one hook does for a whole list. */
export const useOpenProduct = () =>
  useOnceRefocus((product: Product, from: OpenedFrom) => service.navigate(toOwnPage(product, from)));
