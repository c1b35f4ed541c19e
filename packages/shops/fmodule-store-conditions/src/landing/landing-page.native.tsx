import {BlockNotice, LoaderWrapper} from '@lmco/dsgn-sstm/views';
import {SystemWebView} from '@lmco/utils-web-view/views';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {LandingPageView} from './landing-page.types';
import {checkLink} from './links';

export const LandingPage: LandingPageView = ({link, onLinkPress}) => {
  const [retries, setRetries] = useState(0);
  return (
    <SystemWebView
      key={retries}
      source={{uri: link}}
      // Every URL must reach the function below. URLs outside of this list would open in other apps without
      // asking.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({url, isTopFrame = true}) => {
        const {isPressed, opensHere} = checkLink(url, link);
        // Frames inside the page load without a press.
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
          <BlockNotice onPress={() => setRetries(retries + 1)} />
        </View>
      )}
    />
  );
};

const styles = StyleSheet.create({over: {...StyleSheet.absoluteFill, justifyContent: 'center'}});
