import {EIllustrations} from '@lmco/dsgn-sstm';
import {ModalCardContent, ModalContainer} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import {useEffect} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';

export {t} from '../texts';

/** Explains electronic document exchange, with a button to connect. */
export const OfferEdmModalComponent = ({dispatch, route}: BoundScreenProps<State, Msg>) => {
  const testID = route.name;
  const close = () => dispatch(msgs.tapCloseModal());
  useEffect(() => dispatch(msgs.offerScreenOpened()), [dispatch]);
  return (
    <ModalContainer
      prefixTestID={testID}
      onOverlayPress={close}
      modalHeader={{
        type: 'BottomSheetHeader',
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('accessibility.close'),
      }}
    >
      <ModalCardContent
        imageSource={EIllustrations.IllustrationZeroScreenCompany}
        title={t('title')}
        description={t('description')}
        buttons={[
          {
            key: 'connect',
            type: 'default',
            size: 'xl',
            title: t('selectButton'),
            onPress: () => dispatch(msgs.tapConnectEdm()),
            prefixTestID: combineTestID(testID, 'Connect'),
          },
          {
            key: 'later',
            type: 'default',
            size: 'xl',
            buttonStyle: 'secondary',
            title: t('askMeLaterButton'),
            onPress: () => dispatch(msgs.tapConnectLater()),
            prefixTestID: combineTestID(testID, 'Later'),
          },
        ]}
      />
    </ModalContainer>
  );
};

export const OfferEdmModal = connectToRoute(moduleDefinition, OfferEdmModalComponent);
