import {IconNames} from '../icons/names';

/** Returns the `modalHeader` for a card whose picture is directly below the close button. */
export const makeCloseButtonHeader = (onClose: () => void) =>
  ({
    type: 'BottomSheetHeader',
    swipeHandle: false,
    transparent: true,
    additionalLeftButton: {
      size: 'm',
      style: 'white',
      icon: IconNames.lineCross24,
      onPress: onClose,
      prefixTestID: 'ModalCloseButton',
    },
  }) as const;
