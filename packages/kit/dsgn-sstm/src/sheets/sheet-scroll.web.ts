import type {RenderScroll} from './sheet-scroll.types';

/** A browser's list keeps its own scroll view. */
export const useSheetScroll = (): RenderScroll => undefined;
