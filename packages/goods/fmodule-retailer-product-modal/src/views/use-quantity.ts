import {useComputed} from '@lmco/core-runtime/views';
import {getPacks} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import {EPriceType} from '@lmco/smodule-products';

/** How many pieces of the products are in the cart. A weighed product counts as one, whatever its weight. */
export const useTotalPieces = (products: readonly Product[]): number =>
  useComputed(
    () =>
      products.reduce((sum, product) => {
        const packs = getPacks(product);
        return sum + (product.priceType === EPriceType.PER_KILO ? Math.min(packs, 1) : packs);
      }, 0),
    [products],
  );
