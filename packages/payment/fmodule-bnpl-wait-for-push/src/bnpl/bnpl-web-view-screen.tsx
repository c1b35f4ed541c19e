import {BankPageScreen} from '@lmco/smodule-bank-page/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useCallback, useMemo} from 'react';
import type {BNPL_WEB_VIEW} from '../ids';
import {t} from '../texts';
import type {Msg} from './messages';
import {msgs} from './messages';
import {moduleDefinition} from './module';
import type {State} from './state';

export {t} from '../texts';

type Props = Pick<
  BoundScreenProps<State, Msg, ScreenParams<typeof BNPL_WEB_VIEW>>,
  'state' | 'dispatch' | 'route'
>;

/** The bank's page on which the customer applies for instalments. */
export const NotConnectedBNPLWebViewScreen = ({state: {type, link}, dispatch, route}: Props) => {
  const uri = link ?? route.params.flags.link;
  return (
    <BankPageScreen
      title={t('title')}
      source={useMemo(() => ({uri}), [uri])}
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
      onUrlChange={useCallback((url: string) => dispatch(msgs.checkUrl(url)), [dispatch])}
      onFailure={useCallback(() => dispatch(msgs.pageFailed()), [dispatch])}
      onRefresh={() => dispatch(msgs.openAgain())}
      onBack={() => dispatch(msgs.back())}
      testID="BNPLWebView"
    />
  );
};

export const BNPLWebViewScreen = connectToRoute(moduleDefinition, NotConnectedBNPLWebViewScreen);
