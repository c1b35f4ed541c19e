import {IconNames} from '../icons/names';

/** For `modalHeader` of a card whose picture comes right under its cross. */
export const makeCrossHeader = (onClose: () => void) =>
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
