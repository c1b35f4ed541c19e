import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Header} from '@lmco/dsgn-sstm/views';
import {
  backButtonPressedMsg,
  makeWebViewMessageReceived,
  searchButtonPressedMsg,
} from '@lmco/fmodule-web-view';
import {WebView} from '@lmco/fmodule-web-view/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useSetScreenOptions} from '@lmco/smodule-navigation/views';
import {useMemo, useRef} from 'react';
import {View} from 'react-native';
import {moduleDefinition} from '../module';
import {isSameSite, isWebPage} from '../pages';
import type {State} from '../state';
import {t} from '../texts';
import type {Msg} from '../update';

export {t} from '../texts';

/** What an advertiser shows on its own site. The page knows nothing of the customer. */
const AdsWebView = ({state, dispatch}: BoundScreenProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const {url, title, withSearchButton} = state.data;
  const name = title || t('title');
  useSetScreenOptions({title: name}, [name]);
  const source = useMemo(() => ({uri: url}), [url]);
  // Advertisers count presses on the way to their page, so it is mostly another one than the first.
  const shownUrl = useRef(url);
  return (
    <View style={styles.screen} testID="AdsWebView">
      <Header
        title={name}
        subtitle={title ? t('title') : undefined}
        useTopInset
        onBack={() => dispatch(backButtonPressedMsg)}
        rightButtons={
          withSearchButton
            ? [
                {
                  icon: IconNames.catalogSearch24,
                  style: 'secondary',
                  accessibilityLabel: t('search'),
                  onPress: () => dispatch(searchButtonPressedMsg),
                },
              ]
            : []
        }
        prefixTestID="AdsWebView"
      />
      <WebView
        source={source}
        // Every address comes to the question below; those left out here would open in other apps unasked.
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={request => {
          if (isWebPage(request.url) || request.url === 'about:blank') return true;
          if (request.isTopFrame !== false) dispatch(makeWebViewMessageReceived(request.url));
          return false;
        }}
        onNavigationStateChange={page => {
          shownUrl.current = page.url;
        }}
        onMessage={({nativeEvent}) => {
          if (isSameSite(nativeEvent.url, shownUrl.current))
            dispatch(makeWebViewMessageReceived(nativeEvent.data));
        }}
        setSupportMultipleWindows={false}
        allowsBackForwardNavigationGestures
      />
    </View>
  );
};

export const AdsWebViewScreen = connectToRoute(moduleDefinition, AdsWebView);

const stylesheet = createStyleSheet(({colors}, {insets}) => ({
  screen: {flex: 1, paddingBottom: insets.bottom, backgroundColor: colors.surface.surfacePrimary},
}));
