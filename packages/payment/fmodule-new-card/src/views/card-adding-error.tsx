import {EIllustrations} from '@lmco/dsgn-sstm';
import {ModalCardContent} from '@lmco/dsgn-sstm/views';
import {ModalContainer} from '@lmco/effects-bottom-sheet/views';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {PAYMENT_TOOLS_ERROR_MODAL as testID} from '../ids';
import {t} from '../texts';

export {t} from '../texts';

export const CardAddingErrorBottomSheet = () => {
  const navigation = useNavigation();
  const close = () => navigation.goBack();
  return (
    <ModalContainer onClose={close} testID={testID}>
      <ModalCardContent
        imageSource={EIllustrations.IllustrationRedesignZeroScreen404}
        title={t('errorTitle')}
        description={t('errorDesc')}
        buttons={[
          {
            key: 'close',
            type: 'default',
            size: 'xl',
            title: {text: t('errorButton'), style: 'semibold'},
            onPress: close,
          },
        ]}
      />
    </ModalContainer>
  );
};
