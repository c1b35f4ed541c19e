/*
 * Shows the dialog in which the customer agrees or refuses to attach the id, and passes the answer
 * to the module as messages. The text to show comes with the route, the loading mark from the
 * module's state. The dialog never closes itself: it only dispatches.
 */
import {EIllustrations} from '@lmco/dsgn-sstm';
import {ModalCardContent, ModalContainer} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useDisposeWithRoute} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import {useEffect} from 'react';
import {t} from '../../texts';
import type {Msg, OlvaAttachData, State} from '../messages';
import {moduleId, msgs} from '../messages';

const TEST_ID = 'ModalOlvaAttachDialog';

/** Asks what the service wants to know before it attaches the bank's id. */
const Dialog = ({state, dispatch, route}: BoundScreenProps<State, Msg>) => {
  // The data may be missing, and then the dialog stands without a description.
  const {olvaAttachData} = route.params as {readonly olvaAttachData?: OlvaAttachData};
  const endWithRoute = useDisposeWithRoute();
  // Ties the module's end to that of the route, so finish is sent however the screen goes away.
  // The effect returns what endWithRoute gives back, which React runs as its cleanup.
  useEffect(() => endWithRoute(() => dispatch(msgs.finish())), [dispatch, endWithRoute]);
  // The overlay, the cross and the second button all mean the same refusal.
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
        description={olvaAttachData?.text}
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

/**
 * Supplies the state and dispatch of the module's instance to the dialog.
 */
export const ModalOlvaAttachDialog = connectToRoute(moduleId, Dialog);
