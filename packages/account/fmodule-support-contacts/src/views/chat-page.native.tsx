import {openUrl} from '@lmco/effects-device';
import {SystemWebView} from '@lmco/utils-web-view/views';
import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import type {ChatPageView} from './chat-page.types';

const getPageUrl = (url: string): string => url.replace(/[?#].*$/, '');
const getOrigin = (url: string): string | undefined => /^https?:\/\/[^/?#]*/i.exec(url)?.[0];

export const ChatPage: ChatPageView = ({source, onLoad, onFailure, onEvent}) => {
  const isThere = useRef(false);
  return (
    <SystemWebView
      source={source}
      // Makes every URL go through the check below. Others would open in other apps without a question.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({url, isTopFrame = true}) => {
        if (!isTopFrame || url === 'about:blank' || getPageUrl(url) === getPageUrl(source.uri)) return true;
        if (!isThere.current) {
          // While loading, the customer can't have pressed a link, so the page redirects. That is allowed
          // only on the same server.
          const isOwn = getOrigin(url) === getOrigin(source.uri);
          if (!isOwn) onFailure();
          return isOwn;
        }
        // The customer pressed a link in a message. It opens outside, so that the chat stays open.
        openUrl(url).catch(() => {});
        return false;
      }}
      onRestart={() => {
        isThere.current = false;
      }}
      onLoad={() => {
        isThere.current = true;
        onLoad();
      }}
      onError={onFailure}
      onHttpError={({nativeEvent}) => {
        if (!isThere.current || getPageUrl(nativeEvent.url) === getPageUrl(source.uri)) onFailure();
      }}
      onMessage={({nativeEvent}) => onEvent(nativeEvent.data)}
      renderError={() => <View style={StyleSheet.absoluteFill} />}
      setSupportMultipleWindows={false}
    />
  );
};
