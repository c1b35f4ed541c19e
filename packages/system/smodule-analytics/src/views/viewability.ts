import type {SharedValue} from '@lmco/core-animation/views';
import {standardViewabilityConfig} from '@lmco/core-device';
import {useCallback, useLayoutEffect, useRef, useState} from 'react';
import type {ViewToken} from 'react-native';

type Entry<Item> = Omit<ViewToken<Item>, 'index'> & {readonly index?: number | null};
type OnRendered<Item> = (item: Item, index: number) => void;

/**
 * Calls `onRendered` each time an item becomes visible. Lists don't accept another handler after the first
 * render, so the returned one stays the same and calls the latest `onRendered`.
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

/** Returns a worklet that tells whether any part of an item has come into the window from below. */
export const useViewedCalculationWorklet = () =>
  useCallback((scrollOffset: SharedValue<number>, layout: Layout, windowHeight: number): boolean => {
    'worklet';
    return scrollOffset.value + windowHeight > layout.y;
  }, []);

type Product = {readonly id: string | number};

/** Calls `onRendered` once for each product of a list. */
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

/** Remembers which products of a category the customer has seen. */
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
