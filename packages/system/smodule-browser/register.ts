import {Config} from '@lmco/core-config';
import {regEffect} from '@lmco/core-runtime';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {effectMsgs} from './src/effects';
import {inAppBrowser} from './src/in-app-browser';
import {createBrowserService} from './src/service';
import {watchBrowser} from './src/watched-browser';

const {browser, isOpen, subscribe} = watchBrowser(inAppBrowser);
const service = createBrowserService({host: Config.LINK_HOST, errorReporter: ErrorMonitor, browser});

regEffect(effectMsgs.open, ({data}) => service.openInBrowser(data.url, data.returnsToApp));
regEffect(effectMsgs.openExternal, ({data}) => service.openExternalBrowser(data.url));
regEffect(effectMsgs.close, () => {
  if (isOpen()) service.closeBrowser();
});
regEffect(effectMsgs.subscribe, ({data: {resultMsg}}, dispatch, addOnDispose) =>
  addOnDispose(subscribe(status => dispatch({type: resultMsg, data: status}))),
);
