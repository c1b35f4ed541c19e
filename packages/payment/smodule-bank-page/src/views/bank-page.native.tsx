import {LoaderWrapper} from '@lmco/dsgn-sstm/views';
import {mayOpenPage} from '@lmco/smodule-browser';
import {Linking, StyleSheet, View} from 'react-native';
import WebView from 'react-native-webview';
import type {BankPageView} from './bank-page.types';

/** Pages of banks lead to their apps, and back to this one. What belongs to a browser alone leads nowhere. */
const isAppLink = (url: string): boolean =>
  /^[a-z][a-z\d+.-]*:/i.test(url) && !/^(https?|about|blob|content|data|file|javascript):/i.test(url);

export const BankPage: BankPageView = ({source, onAddress, onFailure}) => (
  <WebView
    source={source}
    // Every address comes to the question below; those left out here would open in other apps unasked.
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({url, isTopFrame = true}) => {
      if (isAppLink(url)) {
        // Without that app on the phone the page itself goes on.
        Linking.openURL(url).catch(() => {});
        return false;
      }
      // Frames load by themselves: a bank shows its question for the code in one.
      return !isTopFrame || mayOpenPage(url) || url === 'about:blank';
    }}
    onNavigationStateChange={({url}) => onAddress(url)}
    startInLoadingState
    renderLoading={() => (
      <View style={styles.over}>
        <LoaderWrapper isLoading />
      </View>
    )}
    renderError={() => <View style={styles.over} />}
    onError={onFailure}
    // What is typed here must not stay on the phone.
    incognito
    setSupportMultipleWindows={false}
  />
);

const styles = StyleSheet.create({over: {...StyleSheet.absoluteFill, justifyContent: 'center'}});
