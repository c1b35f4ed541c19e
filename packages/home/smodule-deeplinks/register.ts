import {DEEPLINK_EVENT_TYPE, regEventHandler, regLinkLoader} from '@lmco/smodule-root';
import {awaitedLinksHandler} from './src/awaited';
import {TYPED_KINDS, WEB_VIEW_KIND} from './src/kinds';

regEventHandler(awaitedLinksHandler, [DEEPLINK_EVENT_TYPE]);
regLinkLoader([WEB_VIEW_KIND], async () => (await import('./src/web-view')).webViewHandler);
regLinkLoader(TYPED_KINDS, async () => (await import('./src/app-services')).typedLinkHandler);
