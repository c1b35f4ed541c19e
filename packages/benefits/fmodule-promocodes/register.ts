import {regModuleLoader} from '@lmco/core-runtime';
import {IOS_CHECKOUT_DOUBLE_MODAL_OPTIONS} from '@lmco/fmodule-promo-code-info-new';
import {registerScreens} from '@lmco/smodule-navigation';
import {
  MODAL_PROMOCODES_NEW_SCREEN_NAME,
  PROMO_CODE_CARDS_SCREEN_NAME,
  promoCodeCards,
  promocodes,
  promocodesBadge,
} from './src/ids';

regModuleLoader(promocodes.moduleId, () => import('./src/modal/module'));
regModuleLoader(promocodesBadge.moduleId, () => import('./src/badge/module'));
regModuleLoader(promoCodeCards.moduleId, () => import('./src/cards/module'));

registerScreens('RootStack', {
  name: MODAL_PROMOCODES_NEW_SCREEN_NAME,
  options: IOS_CHECKOUT_DOUBLE_MODAL_OPTIONS,
  load: async () => {
    const {PromocodesModal, t} = await import('./src/modal/views/promocodes-modal');
    return {default: PromocodesModal, title: t('title')};
  },
});

registerScreens('RootStack', {
  name: PROMO_CODE_CARDS_SCREEN_NAME,
  load: async () => {
    const {PromoCodeCardsScreen, t} = await import('./src/cards/views/cards-screen');
    return {default: PromoCodeCardsScreen, title: t('title')};
  },
});
