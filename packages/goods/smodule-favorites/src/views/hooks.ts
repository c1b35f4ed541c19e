import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useComputed, useSignal} from '@lmco/core-runtime/views';
import {useCallback, useRef} from 'react';
import {favorites} from '../ids';
import type {Likeable, LikeToggle, Msg} from '../messages';
import {msgs} from '../messages';
import type {PublicState} from '../state';

const favoritesState = createMemo((): PublicState | undefined => favorites.read(stateProvider));

export const useFavoritesState = (): PublicState | undefined => useSignal(favoritesState).state;

/** Re-renders only if this product is liked or unliked, whatever happens to others. */
export const useFavoriteIsLiked = (sku: string): boolean =>
  useComputed(() => favoritesState.get()?.items[sku] === true, [sku]);

type PressedProduct = Pick<LikeToggle, 'product' | 'analyticParams' | 'badgeAnalytics'>;

export const dispatchToFavorites = (msg: Msg): void => {
  // If the code of the module hasn't loaded yet, the message waits for it.
  void favorites.spawn();
  favorites.dispatch(msg);
};

export const toggleFavorite = (pressed: LikeToggle): void =>
  dispatchToFavorites(msgs.toggleFavorite(pressed));

/**
 * Returns the handler for a product's heart. It stays the same function for one product, even if the
 * analytics parameters change.
 */
export const useToggleFavorites = ({product, ...place}: PressedProduct): (() => void) => {
  const latest = useRef(place);
  latest.current = place;
  return useCallback(() => toggleFavorite({product, ...latest.current}), [product]);
};

/** The same for a product about which only a few facts are known. */
export const useToggleFavoriteBySku = ({sku, id, storeId, isAdult}: Omit<Likeable, 'requirements'>) =>
  useCallback(
    () => toggleFavorite({product: {sku, id, storeId, isAdult, requirements: []}}),
    [sku, id, storeId, isAdult],
  );
