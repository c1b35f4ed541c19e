const TRANSPARENT_MODAL = {presentation: 'transparentModal', animation: 'fade'} as const;

/** For screens that render a `ModalFrame`, which has its own backdrop and opening animation. */
export const useBottomSheetModalScreenOptions = () => TRANSPARENT_MODAL;
