import type {BoundProps} from '@lmco/core-runtime/views';
import {BankPageScreen} from '@lmco/smodule-bank-page/views';
import {useDisposeWithRoute} from '@lmco/smodule-navigation/views';
import {useCallback, useEffect, useMemo} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {State} from '../state';
import {t} from '../texts';
import {connectView} from './connect-view';

export {t} from '../texts';

const DebtConfirmation = ({state: {confirmationUrl}, dispatch}: BoundProps<State, Msg>) => {
  const endWithRoute = useDisposeWithRoute();
  useEffect(() => endWithRoute(() => dispatch(msgs.bankPageGone())), [dispatch, endWithRoute]);
  return (
    <BankPageScreen
      title={t('confirmation')}
      source={useMemo(() => (confirmationUrl ? {uri: confirmationUrl} : undefined), [confirmationUrl])}
      onUrlChange={useCallback((url: string) => dispatch(msgs.bankPageMoved(url)), [dispatch])}
      onFailure={useCallback(() => dispatch(msgs.bankPageLeft()), [dispatch])}
      onBack={() => dispatch(msgs.bankPageLeft())}
      testID="DebtConfirmation"
    />
  );
};

/** The bank's page on which the payment is confirmed with a code. */
export const DebtConfirmationScreen = connectView(DebtConfirmation);
