import {EIllustrations} from '@lmco/dsgn-sstm';
import {ModalCardContent, ModalContainer} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useDisposeWithRoute} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import {useEffect} from 'react';
import type {MODAL_OLVA_ATTACH_DIALOG} from '../../ids';
import {t} from '../../texts';
import type {Msg, State} from '../messages';
import {bankAttachment, msgs} from '../messages';

export {t} from '../../texts';

const TEST_ID = 'ModalOlvaAttachDialog';

type Props = BoundScreenProps<State, Msg, ScreenParams<typeof MODAL_OLVA_ATTACH_DIALOG>>;

/** Asks the customer to confirm the server's question before the bank's id is linked. */
const Dialog = ({state, dispatch, route}: Props) => {
  const endWithRoute = useDisposeWithRoute();
  useEffect(() => endWithRoute(() => dispatch(msgs.finish())), [dispatch, endWithRoute]);
  const refuse = () => dispatch(msgs.cancelAttach(undefined));
  return (
    <ModalContainer
      prefixTestID={TEST_ID}
      onOverlayPress={refuse}
      modalHeader={{type: 'BottomSheetHeader', hasCloseButton: true, onClosePress: refuse}}
    >
      <ModalCardContent
        imageSource={EIllustrations.IllustrationMPhoneSuccess}
        title={t('attach.title')}
        description={route.params.olvaAttachData.text}
        buttons={[
          {
            key: 'confirm',
            type: 'default',
            size: 'xl',
            title: t('attach.confirm'),
            isLoading: state.data.isLoading,
            onPress: () => dispatch(msgs.confirmAttach(undefined)),
            prefixTestID: combineTestID(TEST_ID, 'Confirm'),
          },
          {
            key: 'refuse',
            type: 'default',
            size: 'xl',
            buttonStyle: 'secondary',
            title: t('attach.cancel'),
            onPress: refuse,
            prefixTestID: combineTestID(TEST_ID, 'Refuse'),
          },
        ]}
      />
    </ModalContainer>
  );
};

export const ModalOlvaAttachDialog = connectToRoute(bankAttachment.moduleId, Dialog);
