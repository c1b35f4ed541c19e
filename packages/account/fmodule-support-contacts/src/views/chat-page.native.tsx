import {openUrl} from '@lmco/effects-device';
import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import WebView from 'react-native-webview';
import type {ChatPageView} from './chat-page.types';

const pageOf = (url: string): string => url.replace(/[?#].*$/, '');
const originOf = (url: string): string | undefined => /^https?:\/\/[^/?#]*/i.exec(url)?.[0];

export const ChatPage: ChatPageView = ({source, onLoad, onFailure, onEvent}) => {
  const isThere = useRef(false);
  return (
    <WebView
      source={source}
      // Every address comes to the question below; those left out here would open in other apps unasked.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({url, isTopFrame = true}) => {
        if (!isTopFrame || url === 'about:blank' || pageOf(url) === pageOf(source.uri)) return true;
        if (!isThere.current) {
          // Nobody has pressed anything yet: the page itself has moved. Within its server it may.
          const isOwn = originOf(url) === originOf(source.uri);
          if (!isOwn) onFailure();
          return isOwn;
        }
        // A link in a message: the chat stays where it is.
        openUrl(url).catch(() => {});
        return false;
      }}
      onLoad={() => {
        isThere.current = true;
        onLoad();
      }}
      onError={onFailure}
      onHttpError={({nativeEvent}) => {
        if (!isThere.current || pageOf(nativeEvent.url) === pageOf(source.uri)) onFailure();
      }}
      onMessage={({nativeEvent}) => onEvent(nativeEvent.data)}
      renderError={() => <View style={StyleSheet.absoluteFill} />}
      setSupportMultipleWindows={false}
    />
  );
};
