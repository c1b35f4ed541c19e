import WebView from 'react-native-webview';
import type {WebPageView} from './web-page.types';

export const WebPage: WebPageView = ({url, height, onData}) => (
  <WebView
    source={{uri: url}}
    style={{height}}
    nestedScrollEnabled
    onMessage={({nativeEvent}) => onData(nativeEvent.data)}
  />
);
