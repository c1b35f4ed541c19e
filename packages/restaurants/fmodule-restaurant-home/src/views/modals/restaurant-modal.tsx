import {ModalContainer} from '@lmco/dsgn-sstm/views';
import {useSetScreenOptions} from '@lmco/smodule-navigation/views';
import type {PropsWithChildren} from 'react';

type Props = PropsWithChildren<{
  readonly title: string;
  readonly onClose: () => void;
  readonly testID: string;
}>;

/** A modal card over the restaurant's screen. */
export const RestaurantModal = ({title, onClose, testID, children}: Props) => {
  useSetScreenOptions({title}, [title]);
  return (
    <ModalContainer
      onOverlayPress={onClose}
      prefixTestID={testID}
      modalHeader={{
        type: 'Header',
        title,
        onClose,
      }}
    >
      {children}
    </ModalContainer>
  );
};
