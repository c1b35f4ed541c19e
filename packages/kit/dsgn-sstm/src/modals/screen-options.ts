const OVER_THE_SCREEN = {presentation: 'transparentModal', animation: 'fade'} as const;

/** For screens that draw themselves as a modal card: it brings its own backdrop and rises by itself. */
export const useBottomSheetModalScreenOptions = () => OVER_THE_SCREEN;
