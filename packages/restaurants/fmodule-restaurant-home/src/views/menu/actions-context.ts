import {noop} from '@lmco/core-utils';
import type {Product} from '@lmco/smodule-products';
import {createContext, createElement, type PropsWithChildren, useContext, useMemo} from 'react';
import type {MenuBanner} from '../../menu/state';

/** What the cards of the menu report to their screen. */
export type ProductsListActions = {
  readonly onCardPress: (product: Product) => void;
  readonly onPlusPress: (product: Product) => void;
  /** The customer wants to enter the number of packs. */
  readonly onSetCount: (product: Product) => void;
  readonly onLikePress: (product: Product) => void;
  readonly onMinusPress: (product: Product) => void;
  readonly onBannerPress?: ((banner: MenuBanner) => void) | undefined;
  readonly onBannerMarkerPress?: ((banner: MenuBanner) => void) | undefined;
};

const Context = createContext<ProductsListActions>({
  onCardPress: noop,
  onPlusPress: noop,
  onSetCount: noop,
  onLikePress: noop,
  onMinusPress: noop,
});

export const useProductsListActionsContext = (): ProductsListActions => useContext(Context);

/** Memoised, because a new object would re-render every card. */
export const ProductsListActionsProvider = (props: PropsWithChildren<ProductsListActions>) => {
  const {onCardPress, onPlusPress, onSetCount, onLikePress, onMinusPress} = props;
  const {onBannerPress, onBannerMarkerPress, children} = props;
  const value = useMemo(
    () => ({
      onCardPress,
      onPlusPress,
      onSetCount,
      onLikePress,
      onMinusPress,
      onBannerPress,
      onBannerMarkerPress,
    }),
    [onCardPress, onPlusPress, onSetCount, onLikePress, onMinusPress, onBannerPress, onBannerMarkerPress],
  );
  return createElement(Context, {value}, children);
};
