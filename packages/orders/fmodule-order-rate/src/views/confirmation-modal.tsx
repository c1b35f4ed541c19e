import {BottomSheet, ModalCardContent} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

type Props = {readonly isVisible: boolean; readonly onStay: () => void; readonly onLeave: () => void};

/** Asks the customer to confirm before an unsent rating is discarded. */
export const ConfirmationModal = ({isVisible, onStay, onLeave}: Props) => (
  <BottomSheet isVisible={isVisible} onCloseCallback={onStay} testID="RateLeaving">
    <ModalCardContent
      title={t('leaving.title')}
      description={t('leaving.text')}
      buttons={[
        {key: 'stay', type: 'default', size: 'xl', title: t('leaving.stay'), onPress: onStay},
        {
          key: 'leave',
          type: 'default',
          size: 'xl',
          buttonStyle: 'secondary',
          title: t('leaving.leave'),
          onPress: onLeave,
        },
      ]}
    />
  </BottomSheet>
);
