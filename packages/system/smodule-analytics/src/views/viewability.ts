import type {SharedValue} from '@lmco/core-animation/views';
import {standardViewabilityConfig} from '@lmco/core-device';
import {useCallback, useLayoutEffect, useRef, useState} from 'react';
import type {ViewToken} from 'react-native';

type Entry<Item> = Omit<ViewToken<Item>, 'index'> & {readonly index?: number | null};
type OnRendered<Item> = (item: Item, index: number) => void;

/**
 * Calls back with every item that comes into view, each time it does. Lists don't take another handler once they
 * are drawn, so it stays the same and calls whatever was given last.
 */
export const useRenderedEventFactory = <Item, Listed = Item>(
  onRendered: OnRendered<Item>,
  mapEntry?: (entry: Entry<Listed>) => Entry<Item>,
) => {
  const latest = useRef({onRendered, mapEntry});
  useLayoutEffect(() => {
    latest.current = {onRendered, mapEntry};
  });
  const [handlers] = useState(() => ({
    viewabilityConfig: standardViewabilityConfig,
    onViewableItemsChanged: ({changed}: {readonly changed: readonly Entry<Listed>[]}): void => {
      for (const entry of changed) {
        const {isViewable, item, index} =
          latest.current.mapEntry?.(entry) ?? (entry as unknown as Entry<Item>);
        if (isViewable) latest.current.onRendered(item, index ?? 0);
      }
    },
  }));
  return handlers;
};

type Layout = {readonly y: number};

/** Whether any part of an item has come into the window from below; to be asked on the UI thread. */
export const useViewedCalculationWorklet = () =>
  useCallback((scrollOffset: SharedValue<number>, layout: Layout, windowHeight: number): boolean => {
    'worklet';
    return scrollOffset.value + windowHeight > layout.y;
  }, []);

type Product = {readonly id: string | number};

/** Calls back with each product of a list once. */
export const useProductRendered = <Item extends Product, Listed = Item>(
  onRendered: OnRendered<Item>,
  mapEntry?: (entry: Entry<Listed>) => Entry<Item>,
) => {
  const [seen] = useState(() => new Set<Product['id']>());
  return useRenderedEventFactory<Item, Listed>((product, index) => {
    if (seen.has(product.id)) return;
    seen.add(product.id);
    onRendered(product, index);
  }, mapEntry);
};

/** Remembers which products of a category the customer has had before their eyes. */
export const useCategoryViewedProducts = () => {
  const isViewed = useViewedCalculationWorklet();
  const [viewed] = useState(() => new Set<Product['id']>());
  const markViewed = useCallback(
    (product: Product, scrollOffset: SharedValue<number>, layout: Layout, windowHeight: number): void => {
      if (isViewed(scrollOffset, layout, windowHeight)) viewed.add(product.id);
    },
    [isViewed, viewed],
  );
  const getViewedProducts = useCallback((): readonly Product['id'][] => [...viewed], [viewed]);
  return {markViewed, getViewedProducts};
};
