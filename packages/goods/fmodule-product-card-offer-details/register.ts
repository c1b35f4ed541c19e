import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {PRODUCT_CARD_BNPL_OFFER_DETAILS_SCREEN} from './src/ids';

registerScreens('RootStack', {
  name: PRODUCT_CARD_BNPL_OFFER_DETAILS_SCREEN,
  options: transparentScreenOptions,
  load: async () => {
    const {ProductCardBnplOfferDetailsModalConnected, t} = await import('./src/views/offer-details-modal');
    return {default: ProductCardBnplOfferDetailsModalConnected, title: t('title')};
  },
});
