import {openUrl} from '@lmco/effects-device';
import {StyleSheet, View} from 'react-native';
import WebView from 'react-native-webview';
import type {ChatPageView} from './chat-page.types';

const pageOf = (url: string): string => url.replace(/[?#].*$/, '');

export const ChatPage: ChatPageView = ({source, onLoad, onFailure, onEvent}) => (
  <WebView
    source={source}
    // Every address comes to the question below; those left out here would open in other apps unasked.
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({url, isTopFrame = true}) => {
      if (!isTopFrame || url === 'about:blank' || pageOf(url) === pageOf(source.uri)) return true;
      // A link in a message: the chat stays where it is.
      openUrl(url).catch(() => {});
      return false;
    }}
    onLoad={onLoad}
    onError={onFailure}
    onHttpError={({nativeEvent}) => {
      if (pageOf(nativeEvent.url) === pageOf(source.uri)) onFailure();
    }}
    onMessage={({nativeEvent}) => onEvent(nativeEvent.data)}
    renderError={() => <View style={StyleSheet.absoluteFill} />}
    setSupportMultipleWindows={false}
  />
);
