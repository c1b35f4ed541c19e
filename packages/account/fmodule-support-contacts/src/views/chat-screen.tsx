import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Header, KeyboardAvoider, Loader, ZeroScreen} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useCallback, useEffect} from 'react';
import {View} from 'react-native';
import type {ChatMsg} from '../chat/messages';
import {makeBackPressedMsg, makeWebViewEventReceivedMsg, msgs} from '../chat/messages';
import {moduleDefinition} from '../chat/module';
import type {ChatState} from '../chat/state';
import {CHAT_TIMEOUT_MS} from '../chat/state';
import {t} from '../texts';
import {ChatPage} from './chat-page';

export {t} from '../texts';

type Props = Pick<BoundScreenProps<ChatState, ChatMsg>, 'state' | 'dispatch'>;

export const SupportChat = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('accessibility.screenName'));
  const onLoad = useCallback(() => dispatch(msgs.pageLoaded()), [dispatch]);
  const onFailure = useCallback(() => dispatch(msgs.pageFailed()), [dispatch]);
  // An iframe doesn't report a failed load, and a web view reports it only after minutes.
  const isAwaited = state.type === 'LoadContent';
  useEffect(() => {
    const timer = isAwaited ? setTimeout(onFailure, CHAT_TIMEOUT_MS) : undefined;
    return () => clearTimeout(timer);
  }, [isAwaited, onFailure]);
  const onEvent = useCallback((data: unknown) => dispatch(makeWebViewEventReceivedMsg(data)), [dispatch]);
  return (
    <View style={styles.screen} testID="SupportChat">
      <Header
        useTopInset
        title={t('title')}
        onClose={() => dispatch(makeBackPressedMsg())}
        leaveLabel={t('accessibility.closeBtn')}
        rightButtons={[
          {
            icon: IconNames.generalMore24,
            style: 'secondary',
            accessibilityLabel: t('accessibility.otherWays'),
            onPress: () => dispatch(msgs.tapOtherContacts()),
          },
        ]}
        prefixTestID="SupportChat"
      />
      <KeyboardAvoider style={styles.page}>
        {state.type === 'Error' ? (
          <ZeroScreen
            illustration={EIllustrations.IllustrationRedesignZeroScreen404}
            title={t('errors.title')}
            subtitle={t('errors.tryToRefreshPage')}
            primaryButton={{
              size: 'l',
              title: t('errors.refresh'),
              onPress: () => dispatch(msgs.tapRetry()),
              prefixTestID: 'SupportChatRetry',
            }}
          />
        ) : null}
        {state.type === 'LoadContent' || state.type === 'Ready' ? (
          <ChatPage source={state.data.webSource} onLoad={onLoad} onFailure={onFailure} onEvent={onEvent} />
        ) : null}
        {state.type === 'LoadSession' || state.type === 'LoadContent' ? (
          <View style={styles.over}>
            <Loader size="m" />
          </View>
        ) : null}
        <View style={styles.bottom} />
      </KeyboardAvoider>
    </View>
  );
};

export const ConnectedSupportChat = connectToRoute(moduleDefinition, SupportChat);

const stylesheet = createStyleSheet(({colors}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  page: {flex: 1},
  bottom: {height: insets.bottom},
  over: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
