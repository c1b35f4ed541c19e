import type {StateProvider} from '@lmco/core-runtime';
import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {selectIsAuthorizedFromStateProvider} from '@lmco/smodule-auth';
import {useDisposeWithRoute} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import {fennix, instanceModuleId} from '../ids';
import type {Msg} from '../messages';
import {fennixMsgs as msgs} from '../messages';
import type {State} from '../state';
import {FennixAgreement} from './fennix-agreement';

export {t} from '../texts';

const select = ({data}: State, provider: StateProvider) => ({
  isPromoTermsAccepted: data.isPromoTermsAccepted,
  isAlreadySignedIn: selectIsAuthorizedFromStateProvider(provider),
});

const Fennix = ({state, dispatch}: BoundProps<ReturnType<typeof select>, Msg>) => {
  const endWithRoute = useDisposeWithRoute();
  const decline = () => dispatch(msgs.declineAgreement());
  // Closing the screen in any way counts as declining.
  useEffect(() => endWithRoute(() => dispatch(msgs.declineAgreement())), [endWithRoute, dispatch]);
  return (
    <FennixAgreement
      {...state}
      handlePromoTermsAccepted={isAccepted => dispatch(msgs.promoTermsAcceptedChange(isAccepted))}
      onAcceptAgreement={() => dispatch(msgs.acceptAgreement())}
      onDeclineAgreement={decline}
      onClose={decline}
      onShowAgreement={() => dispatch(msgs.showAgreement())}
      onOpenTermsLink={() => dispatch(msgs.openTerms())}
    />
  );
};

const FenNixScreenConnected = connect(fennix.moduleId, Fennix, select);

/** Shows the running flow. Without one, the screen is empty. */
export const FennixScreen = () => <FenNixScreenConnected instanceID={instanceModuleId} />;
