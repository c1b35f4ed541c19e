import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useComputed, useSignal} from '@lmco/core-runtime/views';
import {useCallback, useRef} from 'react';
import {favorites} from '../ids';
import type {Likeable, Msg, Toggle} from '../messages';
import {msgs} from '../messages';
import type {PublicState} from '../state';

const lists = createMemo((): PublicState | undefined => favorites.read(stateProvider));

export const useFavoritesState = (): PublicState | undefined => useSignal(lists).state;

/** Changes only with this product's heart, whatever else is liked. */
export const useFavoriteIsLiked = (sku: string): boolean =>
  useComputed(() => lists.get()?.items[sku] === true, [sku]);

type Pressed = Pick<Toggle, 'product' | 'analyticParams' | 'badgeAnalytics'>;

export const dispatchToFavorites = (msg: Msg): void => {
  // Without its code the message waits for it.
  void favorites.spawn();
  favorites.dispatch(msg);
};

export const toggleFavorite = (pressed: Toggle): void => dispatchToFavorites(msgs.toggleFavorite(pressed));

/** The press on a product's heart. The function stays the same for one product, whatever the place says of itself. */
export const useToggleFavorites = ({product, ...place}: Pressed): (() => void) => {
  const latest = useRef(place);
  latest.current = place;
  return useCallback(() => toggleFavorite({product, ...latest.current}), [product]);
};

/** The same for a product of which only a few facts are known. */
export const useToggleFavoriteBySku = ({sku, id, storeId, isAdult}: Omit<Likeable, 'requirements'>) =>
  useCallback(
    () => toggleFavorite({product: {sku, id, storeId, isAdult, requirements: []}}),
    [sku, id, storeId, isAdult],
  );
