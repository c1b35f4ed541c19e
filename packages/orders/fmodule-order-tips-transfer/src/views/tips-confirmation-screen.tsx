import {usePicture} from '@lmco/dsgn-sstm/views';
import {BankPageScreen} from '@lmco/smodule-bank-page/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useDisposeWithRoute} from '@lmco/smodule-navigation/views';
import {useCallback, useEffect} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';

const Confirmation = ({state, dispatch}: Pick<BoundScreenProps<State, Msg>, 'state' | 'dispatch'>) => {
  const {confirmationUrl: uri} = state.data;
  const endWithRoute = useDisposeWithRoute();
  useEffect(() => endWithRoute(() => dispatch(msgs.bankPageClosed())), [dispatch, endWithRoute]);
  return (
    <BankPageScreen
      title={t('confirmation')}
      source={usePicture(uri)}
      onUrlChange={useCallback((url: string) => dispatch(msgs.bankPageMoved(url)), [dispatch])}
      onFailure={useCallback(() => dispatch(msgs.bankPageLeft()), [dispatch])}
      onBack={() => dispatch(msgs.bankPageLeft())}
      testID="TipsConfirmation"
    />
  );
};

/** The bank's page where the customer confirms the payment with a code. */
export const TipsConfirmationScreen = connectToRoute(moduleDefinition, Confirmation);
