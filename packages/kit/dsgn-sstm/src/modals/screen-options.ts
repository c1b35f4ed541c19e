const OVER_THE_SCREEN = {presentation: 'transparentModal', animation: 'fade'} as const;

/** For screens that render a `ModalFrame`, which has its own backdrop and opening animation. */
export const useBottomSheetModalScreenOptions = () => OVER_THE_SCREEN;
