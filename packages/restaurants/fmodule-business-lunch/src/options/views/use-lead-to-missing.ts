import {getMissing} from '@lmco/fmodule-product-screen';
import {useCallback, useEffect, useRef} from 'react';
import type {LayoutChangeEvent, ScrollView} from 'react-native';
import type {ViewState} from '../state';

const ABOVE = 8;

/** Scrolls to the first missing option whenever the customer tries to continue without a required one. */
export const useLeadToMissing = ({items, missingChoiceRequests}: ViewState) => {
  const scroll = useRef<ScrollView>(null);
  const places = useRef<Record<string, number>>({});
  const notePlace = useCallback((name: string, {nativeEvent}: LayoutChangeEvent) => {
    places.current[name] = nativeEvent.layout.y;
  }, []);
  const latest = useRef(items);
  latest.current = items;
  useEffect(() => {
    if (missingChoiceRequests === 0) return;
    for (const {id, product} of latest.current) {
      const [group] = getMissing(product?.options ?? []);
      if (!group) continue;
      const y = (places.current[id] ?? 0) + (places.current[`${id} ${group.id}`] ?? 0) - ABOVE;
      scroll.current?.scrollTo({y, animated: true});
      return;
    }
  }, [missingChoiceRequests]);
  return {scroll, notePlace};
};
