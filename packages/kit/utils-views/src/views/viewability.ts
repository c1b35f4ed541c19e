import {type DependencyList, useCallback, useState} from 'react';
import type {ViewToken} from 'react-native';
import {makePromotionLog, type PromoRow, type ViewedPromotion} from '../promotions';
import {useAutoUpdatedRef} from './small-hooks';

interface Changes<Item> {
  readonly viewableItems: readonly ViewToken<Item>[];
  readonly changed: readonly ViewToken<Item>[];
}

/**
 * Returns the handler for a list's `onViewableItemsChanged`. The callback gets the rows that have become
 * visible. Lists don't accept another handler later, so this one is stable and calls the latest callback.
 */
export const useViewableItemsChanged = <Item>(
  callback: (rows: {item: Item; index: number}[]) => void,
  _dependencies: DependencyList = [],
) => {
  const latest = useAutoUpdatedRef(callback);
  return useCallback(
    ({changed}: Pick<Changes<Item>, 'changed'>) => {
      const rows = changed.filter(({isViewable}) => isViewable);
      if (rows.length > 0) latest.current(rows.map(({item, index}) => ({item, index: index ?? 0})));
    },
    [latest],
  );
};

interface PromoListOptions {
  activeChip: unknown;
  adsBannersInstanceID?: string;
  onAdsBannersOnScreen: (isOnScreen: boolean) => void;
  onPromotionsViewed: (promotions: readonly ViewedPromotion[]) => void;
}

/** The same for the list of promo codes, which also contains the banners of the ads module. */
export const useViewableChanged = (options: PromoListOptions) => {
  const latest = useAutoUpdatedRef(options);
  const [log] = useState(makePromotionLog);
  return useCallback(
    ({viewableItems}: Pick<Changes<PromoRow>, 'viewableItems'>) => {
      const {activeChip, adsBannersInstanceID, onAdsBannersOnScreen, onPromotionsViewed} = latest.current;
      if (adsBannersInstanceID) {
        onAdsBannersOnScreen(viewableItems.some(({item, isViewable}) => isViewable && item.type === 'ads'));
      }
      const promotions = log.take(viewableItems, activeChip);
      if (promotions.length > 0) onPromotionsViewed(promotions);
    },
    [latest, log],
  );
};
