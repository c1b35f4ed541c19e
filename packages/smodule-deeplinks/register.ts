import './src/texts';
import {DEEPLINK_EVENT_TYPE, regEventHandler} from '@lmco/smodule-root';
import {makeAppServices} from './src/app-services';
import {awaitedLinksHandler} from './src/awaited';
import {initDeprecatedDeepLinkSubscriptions} from './src/subscriptions';
import {webViewHandler} from './src/web-view';

regEventHandler(webViewHandler, [DEEPLINK_EVENT_TYPE]);
regEventHandler(awaitedLinksHandler, [DEEPLINK_EVENT_TYPE]);
initDeprecatedDeepLinkSubscriptions(makeAppServices);
