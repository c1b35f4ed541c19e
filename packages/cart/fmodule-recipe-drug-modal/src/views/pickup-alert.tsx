import {useDispatch} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, makeCloseButtonHeader, useStyles} from '@lmco/dsgn-sstm';
import {Loader, ModalCardContent, ModalContainer} from '@lmco/dsgn-sstm/views';
import {type BoundScreenProps, connectToRoute} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {accept, closeModal} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';

export {t} from '../texts';

const TEXT_KEYS = {
  StoresExists: 'modalPickup',
  RetailersExists: 'selectRetailer',
  NoStores: 'noStores',
} as const;

export const selectAlert = ({type}: State) => {
  const key = type in TEXT_KEYS ? TEXT_KEYS[type as keyof typeof TEXT_KEYS] : undefined;
  return {
    isShow: key !== undefined,
    title: key ? t(`${key}.title`) : '',
    message: key ? t(`${key}.message`) : '',
    buttonText: key ? t(`${key}.accept`) : '',
  };
};

type Props = BoundScreenProps<ReturnType<typeof selectAlert>, Msg>;

/**
 * Says that a drug must be collected, and leads to the pharmacies. It can be closed while these are still
 * loading.
 */
export const ModalPrescriptionDrugPickup = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {isShow, title, message, buttonText} = state;
  const handle = useDispatch(dispatch);
  const close = handle(closeModal);
  return (
    <ModalContainer
      onOverlayPress={close}
      modalHeader={makeCloseButtonHeader(close)}
      prefixTestID="PrescriptionDrugPickup"
    >
      {isShow ? (
        <ModalCardContent
          imageSource={EIllustrations.IllustrationMCashbox}
          title={title}
          description={message}
          buttons={[
            {
              key: 'accept',
              type: 'default',
              size: 'xl',
              title: {text: buttonText, style: 'semibold'},
              onPress: handle(accept),
              prefixTestID: combineTestID('PrescriptionDrugPickup', 'AcceptButton'),
            },
          ]}
        />
      ) : (
        <View style={styles.waiting} role="group" accessible aria-label={t('loading')}>
          <Loader size="l" />
        </View>
      )}
    </ModalContainer>
  );
};

export const ModalDrugAlertPickUpStore = connectToRoute(
  moduleDefinition,
  ModalPrescriptionDrugPickup,
  selectAlert,
);

// About as high as the alert that follows, so that the card doesn't jump.
const stylesheet = createStyleSheet(() => ({
  waiting: {height: 320, alignItems: 'center', justifyContent: 'center'},
}));
