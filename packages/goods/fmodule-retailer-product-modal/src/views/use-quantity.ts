import {useComputed} from '@lmco/core-runtime/views';
import {getPacks} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import {EPriceType} from '@lmco/smodule-products';

/** How many pieces of the products lie in the cart; weighed goods are one, however much there is of them. */
export const useQuantity = (products: readonly Product[]): number =>
  useComputed(
    () =>
      products.reduce((sum, product) => {
        const packs = getPacks(product);
        return sum + (product.priceType === EPriceType.PER_KILO ? Math.min(packs, 1) : packs);
      }, 0),
    [products],
  );
