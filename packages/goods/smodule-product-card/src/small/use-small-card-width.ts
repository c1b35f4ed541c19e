import {useShelfItemWidth} from '@lmco/dsgn-sstm/views';
import {SMALL_PHOTO_MAX} from './sizes';

/** Three cards fill a shelf, and the fourth is partly visible. */
export const useSmallCardWidth = () => Math.min(useShelfItemWidth(3), SMALL_PHOTO_MAX);
