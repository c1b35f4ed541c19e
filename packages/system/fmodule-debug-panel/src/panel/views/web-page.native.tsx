import {SystemWebView} from '@lmco/utils-web-view/views';
import type {WebPageView} from './web-page.types';

export const WebPage: WebPageView = ({url, height, onData}) => (
  <SystemWebView
    source={{uri: url}}
    style={{height}}
    nestedScrollEnabled
    onMessage={({nativeEvent}) => onData(nativeEvent.data)}
  />
);
