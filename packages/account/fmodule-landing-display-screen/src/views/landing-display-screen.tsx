import {getSupervisor} from '@lmco/core-runtime';
import {createStyleSheet, EIllustrations, HEADER_HEIGHT, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Loader, ZeroScreen} from '@lmco/dsgn-sstm/views';
import {WebView} from '@lmco/fmodule-web-view/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useDisposeWithRoute} from '@lmco/smodule-navigation/views';
import {useEffect, useRef} from 'react';
import {StatusBar, View} from 'react-native';
import {isExternalUrl, tryParseUrl} from '../checks';
import {landing} from '../ids';
import type {Msg} from '../messages';
import {
  makeGoBack,
  makeHandleWebViewLinkOpen,
  makeHandleWebViewMessage,
  makeLandingLoadError,
  makeLandingLoaded,
  makeLandingLoading,
} from '../messages';
import {makeSource} from '../page';
import type {State} from '../state';
import {
  selectIsLandingLoadError,
  selectIsLandingLoading,
  selectLandingUrl,
  selectStatusBarStyle,
} from '../state';
import {t} from '../texts';

const LandingPage = ({state, dispatch}: Pick<BoundScreenProps<State, Msg>, 'state' | 'dispatch'>) => {
  // Kept for all renders, because a new source would reload the page.
  const source = useRef(makeSource(state)).current;
  return (
    <WebView
      source={source}
      // Makes every URL go through the check below. Others would open in other apps without a question.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({url, isTopFrame = true}) => {
        // Embedded frames can load any page.
        if (!isTopFrame || url === 'about:blank' || !isExternalUrl(selectLandingUrl(state), url)) return true;
        dispatch(makeHandleWebViewLinkOpen(url));
        return false;
      }}
      // If a page only changes its URL, this event fires too, but no "loaded" event follows.
      onLoadStart={({nativeEvent}) => nativeEvent.loading && dispatch(makeLandingLoading())}
      onLoad={() => dispatch(makeLandingLoaded())}
      onError={() => dispatch(makeLandingLoadError())}
      onHttpError={() => dispatch(makeLandingLoadError())}
      // Ignore messages from embedded frames, which may belong to other sites.
      onMessage={({nativeEvent: {url, data}}) => {
        if (tryParseUrl(url)?.host === tryParseUrl(selectLandingUrl(state))?.host)
          dispatch(makeHandleWebViewMessage(data));
      }}
      setSupportMultipleWindows={false}
    />
  );
};

const LandingDisplay = ({state, dispatch, instanceID}: BoundScreenProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const endWithRoute = useDisposeWithRoute();
  useEffect(() => endWithRoute(() => getSupervisor().dispose(instanceID)), [endWithRoute, instanceID]);
  return (
    <View style={styles.screen} testID="LandingDisplay">
      <StatusBar barStyle={selectStatusBarStyle(state)} />
      {selectIsLandingLoadError(state) ? (
        <ZeroScreen
          illustration={EIllustrations.IllustrationRedesignZeroScreen404}
          title={t('errors.unknown.title')}
          subtitle={t('errors.unknown.description')}
          primaryButton={{
            size: 'l',
            title: t('errors.unknown.refresh'),
            onPress: () => dispatch(makeLandingLoading()),
            prefixTestID: 'LandingRefresh',
          }}
        />
      ) : (
        <LandingPage state={state} dispatch={dispatch} />
      )}
      {selectIsLandingLoading(state) ? (
        <View style={styles.loader}>
          <Loader size="m" />
        </View>
      ) : null}
      <View style={styles.header}>
        <ButtonRound
          icon={IconNames.lineCross24}
          style="white"
          accessibilityLabel={t('close')}
          onPress={() => dispatch(makeGoBack())}
          prefixTestID="LandingClose"
        />
      </View>
    </View>
  );
};

export const LandingDisplayScreen = connectToRoute(landing.moduleId, LandingDisplay);

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  loader: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfacePrimary,
  },
  // The header covers only its button, so that the page fills the whole screen.
  header: {
    position: 'absolute',
    top: insets.top,
    right: paddings.x8,
    height: HEADER_HEIGHT,
    justifyContent: 'center',
  },
}));
