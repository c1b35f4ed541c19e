import {getSupervisor} from '@lmco/core-runtime';
import {createStyleSheet, EIllustrations, HEADER_HEIGHT, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Loader, ZeroScreen} from '@lmco/dsgn-sstm/views';
import {WebView} from '@lmco/fmodule-web-view/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useDisposeWithRoute} from '@lmco/smodule-navigation/views';
import {useEffect, useRef} from 'react';
import {StatusBar, View} from 'react-native';
import {isExternalUrl, readUrl} from '../checks';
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
  // Another source would load the page anew.
  const source = useRef(makeSource(state)).current;
  return (
    <WebView
      source={source}
      // Every address comes to the question below; those left out here would open in other apps unasked.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({url, isTopFrame = true}) => {
        // Frames load by themselves.
        if (!isTopFrame || url === 'about:blank' || !isExternalUrl(selectLandingUrl(state), url)) return true;
        dispatch(makeHandleWebViewLinkOpen(url));
        return false;
      }}
      // A page that only changes its address "starts" as well, and never ends.
      onLoadStart={({nativeEvent}) => nativeEvent.loading && dispatch(makeLandingLoading())}
      onLoad={() => dispatch(makeLandingLoaded())}
      onError={() => dispatch(makeLandingLoadError())}
      onHttpError={() => dispatch(makeLandingLoadError())}
      // Frames inside may be anybody's.
      onMessage={({nativeEvent: {url, data}}) => {
        if (readUrl(url)?.host === readUrl(selectLandingUrl(state))?.host)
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
  // The page goes on beside the button, up to the screen's edge.
  header: {
    position: 'absolute',
    top: insets.top,
    right: paddings.x8,
    height: HEADER_HEIGHT,
    justifyContent: 'center',
  },
}));
