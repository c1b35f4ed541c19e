import {provideEnv} from '@lmco/core-runtime';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {regLinkPage} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {PRODUCT_CENTRIC_FILTERS} from '@lmco/smodule-stores';
import {SHORT_KINDS, TYPED_KINDS, WEB_VIEW_KIND} from './src/kinds';
import {findStoreListRoutes} from './src/navigators/retailer-selection';

regLinkLoader([WEB_VIEW_KIND], async () => (await import('./src/web-view')).webViewHandler);
regLinkLoader(TYPED_KINDS, async () => (await import('./src/app-services')).typedLinkHandler);
regLinkLoader(SHORT_KINDS, async () => (await import('./src/short-links')).shortLinkHandler);

regLinkPage('retailer_selection', ({pathFragments: [, deliveryFilter, storeFilter], query: {source}}) => {
  const address = getLastShippingAddress(provideEnv('deeplinks', undefined));
  return address
    ? findStoreListRoutes({deliveryFilter, storeFilter, source}, address, PRODUCT_CENTRIC_FILTERS)?.at(-1)
    : undefined;
});
