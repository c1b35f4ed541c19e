import {FavoriteToggleButton} from '@lmco/smodule-favorites/views';
import type {Product} from '@lmco/smodule-products';
import {useIsZooStore} from '@lmco/smodule-stores-map/views';
import {memo} from 'react';
import type {ProductAnalyticsParams} from '../params';

type Props = {
  readonly product: Product;
  readonly place?: ProductAnalyticsParams | undefined;
  /** Once the page knows it: the customer may have come by another kind of shop. */
  readonly isZooStoreProduct?: boolean | undefined;
};

/** The heart of the page's product, across from the button that closes it; goods for pets have a paw. */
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
