import {ModalContainer as KitModalContainer} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {useMemo} from 'react';

export type ModalContainerProps = {
  readonly title?: string;
  readonly onClose: () => void;
  readonly testID?: string;
  readonly children?: ReactNode;
};

/** A bottom sheet with a title and a close button. */
export const ModalContainer = ({title, onClose, testID, children}: ModalContainerProps) => {
  const header = useMemo(
    () =>
      ({
        type: 'BottomSheetHeader',
        title,
        backgroundColor: 'surfacePrimary',
        buttonsType: 'round',
        hasCloseButton: true,
        swipeHandle: false,
        onClosePress: onClose,
      }) as const,
    [title, onClose],
  );
  return (
    <KitModalContainer
      prefixTestID={testID}
      isRoundedTopAndroid
      onOverlayPress={onClose}
      modalHeader={header}
    >
      {children}
    </KitModalContainer>
  );
};
