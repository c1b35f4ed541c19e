import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {modalScreenOptions, registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {
  BADGE_COUNTERS_KEY,
  OLVA_PRIME_NATIVE_SALE,
  OLVA_PRIME_NATIVE_SALE_V2,
  OLVA_PRIME_PARTNER_OFFER_DETAILS_MODAL,
  SALE_LINK,
  SALE_SOURCE_KEY,
} from './src/ids';
import {msgs, nativeSale} from './src/messages';

regModuleLoader(nativeSale.moduleId, () => import('./src/module'));
regLinkLoader([SALE_LINK], async () => (await import('./src/deeplink')).deeplinkHandler);
regCustomerData({
  keys: [BADGE_COUNTERS_KEY, SALE_SOURCE_KEY],
  clear: () => nativeSale.send(msgs.customerSignedOut()),
});

registerScreens('RootStack', {
  name: OLVA_PRIME_NATIVE_SALE,
  isRestoredAfterReload: true,
  options: modalScreenOptions,
  initialParams: {screenTestID: 'OlvaPrimeNativeSaleScreen'},
  load: async () => {
    const {OlvaPrimeNativeSaleScreen, t} = await import('./src/views/first/sale-screen');
    return {default: OlvaPrimeNativeSaleScreen, title: t('accessibility.mainScreeTitle')};
  },
});

registerScreens('RootStack', {
  name: OLVA_PRIME_NATIVE_SALE_V2,
  isRestoredAfterReload: true,
  initialParams: {screenTestID: 'OlvaPrimeNativeSaleScreen'},
  load: async () => {
    const {OlvaPrimeNativeSaleScreenV2, t} = await import('./src/views/sale-screen');
    return {default: OlvaPrimeNativeSaleScreenV2, title: t('accessibility.mainScreeTitle')};
  },
});

registerScreens('RootStack', {
  name: OLVA_PRIME_PARTNER_OFFER_DETAILS_MODAL,
  options: transparentScreenOptions,
  initialParams: {screenTestID: 'OlvaPrimePartnerOfferDetailsModal'},
  load: async () => {
    const {PartnerOfferDetailsModal, t} = await import('./src/views/partner-modal');
    return {default: PartnerOfferDetailsModal, title: t('accessibility.mainScreeTitle')};
  },
});
