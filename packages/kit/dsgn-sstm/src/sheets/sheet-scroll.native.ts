import {useBottomSheetScrollableCreator} from '@gorhom/bottom-sheet';
import type {RenderScroll} from './sheet-scroll.types';

/**
 * Returns the scroll view for a list inside a sheet. If the customer drags the list down from its top, the
 * sheet moves.
 */
export const useSheetScroll = (): RenderScroll => useBottomSheetScrollableCreator() as RenderScroll;
