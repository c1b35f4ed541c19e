import {getSupervisor} from '@lmco/core-runtime';
import {EIllustrations} from '@lmco/dsgn-sstm';
import {ModalCardContent, ModalContainer} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useDisposeWithRoute, useSetScreenOptions} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import {useEffect} from 'react';
import {t} from '../../texts';
import type {Msg, State} from '../messages';
import {
  linkSignIn,
  makeAuthorizeByOlvaIdMsg,
  makeFinalizeOlvaIdAuthStateMsg,
  makeSheetFocusedMsg,
} from '../messages';

export {t} from '../../texts';

const TEST_ID = 'SavingsAuthModal';

const getText = ({isReplacingCustomer, currentPhone: phone}: State) =>
  isReplacingCustomer
    ? {
        title: t('auto.replaceTitle'),
        description: phone ? t('auto.replaceDescriptionWithPhone', {phone}) : t('auto.replaceDescription'),
        refuse: t('auto.stay'),
      }
    : {title: t('auto.title'), description: t('auto.description'), refuse: t('auto.notNow')};

/** Asks the customer to confirm the sign-in by a link. */
export const _SavingsAuthModal = ({state, dispatch, instanceID}: BoundScreenProps<State, Msg>) => {
  const {title, description, refuse} = getText(state);
  useSetScreenOptions({title}, [title]);
  const endWithRoute = useDisposeWithRoute();
  useEffect(() => {
    // However the bottom sheet is closed, the link is then ignored.
    endWithRoute(() => getSupervisor().dispose(instanceID));
    dispatch(makeSheetFocusedMsg());
  }, [dispatch, endWithRoute, instanceID]);
  const refuseLogin = () => dispatch(makeFinalizeOlvaIdAuthStateMsg());
  return (
    <ModalContainer
      prefixTestID={TEST_ID}
      onOverlayPress={refuseLogin}
      modalHeader={{type: 'BottomSheetHeader', hasCloseButton: true, onClosePress: refuseLogin}}
    >
      <ModalCardContent
        imageSource={EIllustrations.IllustrationMPhoneSuccess}
        title={title}
        description={description}
        buttons={[
          {
            key: 'login',
            type: 'default',
            size: 'xl',
            title: t('auto.login'),
            isLoading: state.isLoading,
            onPress: () => dispatch(makeAuthorizeByOlvaIdMsg()),
            prefixTestID: combineTestID(TEST_ID, 'Login'),
          },
          {
            key: 'refuse',
            type: 'default',
            size: 'xl',
            buttonStyle: 'secondary',
            title: refuse,
            onPress: refuseLogin,
            prefixTestID: combineTestID(TEST_ID, 'Refuse'),
          },
        ]}
      />
    </ModalContainer>
  );
};

export const SavingsAuthModal = connectToRoute(linkSignIn.moduleId, _SavingsAuthModal);
