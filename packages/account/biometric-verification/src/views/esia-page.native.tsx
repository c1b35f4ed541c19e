import {SystemWebView} from '@lmco/utils-web-view/views';
import {isPortalUrl, PORTAL_URL} from '../portal';
import type {EsiaPageView} from './esia-page.types';

export const EsiaPage: EsiaPageView = ({onFailure}) => (
  <SystemWebView
    source={{uri: PORTAL_URL}}
    // Makes every URL go through the check below. Others would open in other apps without a question.
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({url, isTopFrame = true}) => !isTopFrame || isPortalUrl(url)}
    onError={onFailure}
    // Keeps nothing that the customer types there on the phone.
    incognito
    setSupportMultipleWindows={false}
  />
);
