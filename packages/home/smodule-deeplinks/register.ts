import {regLinkLoader} from '@lmco/smodule-root';
import {SHORT_KINDS, TYPED_KINDS, WEB_VIEW_KIND} from './src/kinds';

regLinkLoader([WEB_VIEW_KIND], async () => (await import('./src/web-view')).webViewHandler);
regLinkLoader(TYPED_KINDS, async () => (await import('./src/app-services')).typedLinkHandler);
regLinkLoader(SHORT_KINDS, async () => (await import('./src/short-links')).shortLinkHandler);
