import {BankPageScreen} from '@lmco/smodule-bank-page/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useCallback, useRef} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {screenSelector, withToken} from '../selector';
import {t} from '../texts';

export {t} from '../texts';

type Props = Pick<BoundScreenProps<ReturnType<typeof screenSelector>, Msg>, 'state' | 'dispatch'>;

/** The bank's page on which a card payment is confirmed with a code. */
export const NotConnectedThreeDSecureScreen = ({state, dispatch}: Props) => {
  const {type, token, webViewSource} = state;
  // A renewed token must not reload the page while the customer is typing a code.
  const initialSource = useRef<ReturnType<typeof withToken>>(undefined);
  if (initialSource.current?.uri !== webViewSource?.uri)
    initialSource.current = webViewSource && withToken(webViewSource, token);
  return (
    <BankPageScreen
      title={t('headerTitle')}
      source={initialSource.current}
      isBusy={type === 'CHECKING' || type === 'ENDED'}
      failure={
        type === 'FAILED'
          ? {
              title: t('notLoaded'),
              text: t('notLoadedHint'),
              buttonText: t('retry'),
              onPress: () => dispatch(msgs.reload()),
            }
          : undefined
      }
      onUrlChange={useCallback((url: string) => dispatch(msgs.addressChanged(url)), [dispatch])}
      onFailure={useCallback(() => dispatch(msgs.pageFailed()), [dispatch])}
      onRefresh={() => dispatch(msgs.reload())}
      onBack={() => dispatch(msgs.back())}
      mayReplaceApp
      testID="ThreeDSecure"
    />
  );
};

export const ThreeDSecureScreen = connectToRoute(
  moduleDefinition,
  NotConnectedThreeDSecureScreen,
  screenSelector,
);
