import {useShelfItemWidth} from '@lmco/dsgn-sstm/views';
import {MAX_SMALL_PHOTO_WIDTH} from './sizes';

/** Three cards fill a shelf, and the fourth is partly visible. */
export const useSmallCardWidth = () => Math.min(useShelfItemWidth(3), MAX_SMALL_PHOTO_WIDTH);
