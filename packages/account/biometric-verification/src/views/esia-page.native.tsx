import WebView from 'react-native-webview';
import {isOfPortal, PORTAL_URL} from '../portal';
import type {EsiaPageView} from './esia-page.types';

export const EsiaPage: EsiaPageView = ({onFailure}) => (
  <WebView
    source={{uri: PORTAL_URL}}
    // Every address comes to the question below; those left out here would open in other apps unasked.
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({url, isTopFrame = true}) => !isTopFrame || isOfPortal(url)}
    onError={onFailure}
    // What is typed here must not stay on the phone.
    incognito
    setSupportMultipleWindows={false}
  />
);
