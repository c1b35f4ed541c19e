import {useCallback} from 'react';
import type {SwipeToDeleteProps} from './swipe-to-delete';

export interface SwiperOptions extends Omit<SwipeToDeleteProps, 'onDelete' | 'children' | 'ref' | 'itemKey'> {
  sku: string;
}

/** Returns the props for a `SwipeToDelete` that a long swipe deletes. `onDelete` gets the product's SKU. */
export const useSwiper = ({sku, ...options}: SwiperOptions, onDelete: (sku: string) => void) => ({
  canBeDeletedBySwipe: true,
  deleteWithAnimation: true,
  ...options,
  itemKey: sku,
  onDelete: useCallback(() => onDelete(sku), [sku, onDelete]),
});
