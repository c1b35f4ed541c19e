import type {Product} from '@lmco/smodule-products';
import {useMemo} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';

export type WishlistControls = ReturnType<typeof useWishlistControls>;

/** Handlers for the rows. They are memoized, so that a change re-renders only one row. */
export const useWishlistControls = (dispatch: (message: Msg) => void) =>
  useMemo(
    () => ({
      onCardPress: (product: Product) => dispatch(msgs.OPEN_PRODUCT(product)),
      onSimilarProductsPress: (product: Product) => dispatch(msgs.OPEN_SIMILAR(product)),
      onOtherStoresPress: (product: Product) => dispatch(msgs.OPEN_OTHER_STORES(product)),
    }),
    [dispatch],
  );
