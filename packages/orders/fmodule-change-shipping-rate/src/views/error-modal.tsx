import {useBaseModule} from '@lmco/core-runtime/views';
import {EIllustrations} from '@lmco/dsgn-sstm';
import {ModalCardContent} from '@lmco/dsgn-sstm/views';
import {ModalContainer} from '@lmco/effects-bottom-sheet/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import type {MODAL_CHANGE_RATE_ERROR} from '../ids';
import type {ChangeShippingRateModule} from '../module';
import {t} from '../texts';

type CardProps = {readonly rate: string; readonly onClose: () => void; readonly testID: string};

/** Shown when another customer has taken the time slot. */
export const RateTakenCard = ({rate, onClose, testID}: CardProps) => (
  <ModalContainer onClose={onClose} testID={testID}>
    <ModalCardContent
      imageSource={EIllustrations.IllustrationRedesignZeroScreen404}
      title={t('changingRateModalError.title')}
      description={t('changingRateModalError.description', {rate})}
      buttons={[
        {
          key: 'primaryButton',
          type: 'default',
          size: 'xl',
          title: {text: t('changingRateModalError.buttonText'), style: 'semibold'},
          onPress: onClose,
          prefixTestID: combineTestID(testID, 'selectAnotherTimeButton'),
        },
      ]}
    />
  </ModalContainer>
);

export const ErrorModal = ({
  route: {
    params: {instanceID, rate, testID = 'modalChangeRateError'},
  },
}: ScreenProps<ScreenParams<typeof MODAL_CHANGE_RATE_ERROR>>) => {
  const {handleCloseErrorModal} = useBaseModule<ChangeShippingRateModule>(instanceID);
  return <RateTakenCard rate={rate} onClose={handleCloseErrorModal} testID={testID} />;
};
