import {FavoriteToggleButton} from '@lmco/smodule-favorites/views';
import type {Product} from '@lmco/smodule-products';
import {useIsZooStore} from '@lmco/smodule-stores-map/views';
import {memo} from 'react';
import type {ProductAnalyticsParams} from '../params';

type Props = {
  readonly product: Product;
  readonly place?: ProductAnalyticsParams | undefined;
  /**
   * Set once the screen knows it. It can differ from the product's store, if the customer came from another
   * kind of store.
   */
  readonly isZooStoreProduct?: boolean | undefined;
};

/** The like button of the product, opposite the close button. Pet products have a paw instead of a heart. */
export const ProductHeart = memo(({product, place, isZooStoreProduct}: Props) => {
  const isOfZooStore = useIsZooStore(product.storeId);
  return (
    <FavoriteToggleButton
      product={product}
      analyticParams={place}
      isZooStoreProduct={isZooStoreProduct ?? isOfZooStore}
      testID="ProductScreen"
    />
  );
});
