import type {RenderScroll} from './sheet-scroll.types';

/** In browsers, the list uses its default scroll view. */
export const useSheetScroll = (): RenderScroll => undefined;
