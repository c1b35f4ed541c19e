import {useBottomSheetScrollableCreator} from '@gorhom/bottom-sheet';
import type {RenderScroll} from './sheet-scroll.types';

/** The scroll view for a list inside a sheet: a finger that pulls the list down from its top pulls the sheet. */
export const useSheetScroll = (): RenderScroll => useBottomSheetScrollableCreator() as RenderScroll;
