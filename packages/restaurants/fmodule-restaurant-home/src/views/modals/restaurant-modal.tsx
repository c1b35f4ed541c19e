import {IconNames} from '@lmco/dsgn-sstm';
import {ModalContainer} from '@lmco/dsgn-sstm/views';
import {useSetScreenOptions} from '@lmco/smodule-navigation/views';
import type {PropsWithChildren} from 'react';
import {t} from '../texts';

type Props = PropsWithChildren<{
  readonly title: string;
  readonly onClose: () => void;
  readonly testID: string;
}>;

/** A card over the restaurant's page. */
export const RestaurantModal = ({title, onClose, testID, children}: Props) => {
  useSetScreenOptions({title}, [title]);
  return (
    <ModalContainer
      onOverlayPress={onClose}
      prefixTestID={testID}
      modalHeader={{
        type: 'Header',
        title,
        leftButton: {
          icon: IconNames.lineCross24,
          style: 'secondary',
          onPress: onClose,
          accessibilityLabel: t('accessibility.close'),
        },
      }}
    >
      {children}
    </ModalContainer>
  );
};
