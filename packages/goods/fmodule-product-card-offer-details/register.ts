import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {offerDetails, PRODUCT_CARD_BNPL_OFFER_DETAILS_SCREEN} from './src/ids';

regModuleLoader(offerDetails.moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: PRODUCT_CARD_BNPL_OFFER_DETAILS_SCREEN,
  options: transparentScreenOptions,
  load: async () => {
    const {ProductCardBnplOfferDetailsModalConnected, t} = await import('./src/views/offer-details-modal');
    return {default: ProductCardBnplOfferDetailsModalConnected, title: t('title')};
  },
});
