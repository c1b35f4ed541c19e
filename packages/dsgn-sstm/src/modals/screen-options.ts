import {type ScreenOptions, transparentScreenOptions} from '@lmco/smodule-navigation';

/** For screens that draw themselves as a modal card: it brings its own backdrop and rises by itself. */
export const useBottomSheetModalScreenOptions = (): ScreenOptions => transparentScreenOptions;
