import {getIncompleteGroups} from '@lmco/fmodule-product-screen';
import {useCallback, useEffect, useRef} from 'react';
import type {LayoutChangeEvent, ScrollView} from 'react-native';
import type {ViewState} from '../state';

const SCROLL_MARGIN = 8;

/** Scrolls to the first missing option whenever the customer tries to continue without a required one. */
export const useScrollToMissing = ({items, missingChoiceRequests}: ViewState) => {
  const scroll = useRef<ScrollView>(null);
  const positions = useRef<Record<string, number>>({});
  const savePosition = useCallback((name: string, {nativeEvent}: LayoutChangeEvent) => {
    positions.current[name] = nativeEvent.layout.y;
  }, []);
  const latest = useRef(items);
  latest.current = items;
  useEffect(() => {
    if (missingChoiceRequests === 0) return;
    for (const {id, product} of latest.current) {
      const [group] = getIncompleteGroups(product?.options ?? []);
      if (!group) continue;
      const y = (positions.current[id] ?? 0) + (positions.current[`${id} ${group.id}`] ?? 0) - SCROLL_MARGIN;
      scroll.current?.scrollTo({y, animated: true});
      return;
    }
  }, [missingChoiceRequests]);
  return {scroll, savePosition};
};
