import type {Product} from '@lmco/smodule-products';
import {useMemo} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';

export type WishlistControls = ReturnType<typeof useWishlistControls>;

/** What the rows do. The record stays the same, so that a change draws one row only. */
export const useWishlistControls = (dispatch: (message: Msg) => void) =>
  useMemo(
    () => ({
      onCardPress: (product: Product) => dispatch(msgs.OPEN_PRODUCT(product)),
      onSimilarProductsPress: (product: Product) => dispatch(msgs.OPEN_SIMILAR(product)),
      onOtherStoresPress: (product: Product) => dispatch(msgs.OPEN_OTHER_STORES(product)),
    }),
    [dispatch],
  );
