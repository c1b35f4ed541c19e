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
import {isSameOrigin, isWebPage} from '../pages';
import type {State} from '../state';
import {t} from '../texts';
import type {Msg} from '../update';

export {t} from '../texts';

/** A web page of an advertiser. It gets no data about the customer. */
const AdsWebView = ({state, dispatch}: BoundScreenProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const {url, title, withSearchButton} = state.data;
  const name = title || t('title');
  useSetScreenOptions({title: name}, [name]);
  const source = useMemo(() => ({uri: url}), [url]);
  // Ads redirect through counters, so the page usually has another URL than the first one.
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
        // All URLs must reach the callback below. Those not listed here would open in other apps without
        // asking.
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
          if (isSameOrigin(nativeEvent.url, shownUrl.current))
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
