import {useCallback} from 'react';
import type {SwipeToDeleteProps} from './swipe-to-delete';

export interface SwiperOptions extends Omit<SwipeToDeleteProps, 'onDelete' | 'children' | 'ref' | 'itemKey'> {
  sku: string;
}

/** The properties of a `SwipeToDelete` whose row goes with a long swipe; its owner hears which product it was. */
export const useSwiper = ({sku, ...options}: SwiperOptions, onDelete: (sku: string) => void) => ({
  canBeDeletedBySwipe: true,
  deleteWithAnimation: true,
  ...options,
  itemKey: sku,
  onDelete: useCallback(() => onDelete(sku), [sku, onDelete]),
});
