import {makeCloseInAppBrowserEffect} from '@lmco/smodule-browser';
import type {LinkHandler} from '@lmco/smodule-root';
import {msgs, nativeSale} from './messages';

export const deeplinkHandler: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) => [
    makeCloseInAppBrowserEffect(),
    nativeSale.start(),
    nativeSale.send(msgs.handleOlvaPrimeSaleDeeplink(deeplink.query)),
  ],
};
