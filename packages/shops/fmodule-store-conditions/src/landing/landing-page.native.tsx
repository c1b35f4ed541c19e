import {BlockNotice, LoaderWrapper} from '@lmco/dsgn-sstm/views';
import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import WebView from 'react-native-webview';
import type {LandingPageView} from './landing-page.types';
import {followLink} from './links';

export const LandingPage: LandingPageView = ({link, onLinkPress}) => {
  const page = useRef<WebView>(null);
  return (
    <WebView
      ref={page}
      source={{uri: link}}
      // Every address comes to the question below; those left out here would open in other apps unasked.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({url, isTopFrame}) => {
        const {isPressed, opensHere} = followLink(url, link);
        // Frames load by themselves.
        if (isPressed && isTopFrame) onLinkPress(url);
        return opensHere;
      }}
      startInLoadingState
      renderLoading={() => (
        <View style={styles.over}>
          <LoaderWrapper isLoading />
        </View>
      )}
      renderError={() => (
        <View style={styles.over}>
          <BlockNotice onPress={() => page.current?.reload()} />
        </View>
      )}
    />
  );
};

const styles = StyleSheet.create({over: {...StyleSheet.absoluteFill, justifyContent: 'center'}});
