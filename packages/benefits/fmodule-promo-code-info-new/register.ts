import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {effects} from './src/api';
import {IOS_CHECKOUT_DOUBLE_MODAL_OPTIONS, PROMO_CODE_INFO_SCREENS, promoCodeInfo} from './src/ids';

regModuleLoader(promoCodeInfo.moduleId, () => import('./src/module'));
regEffectLoader(effects.SPAWN_ON_SCREEN_CHANGE.type, () => import('./src/handlers'));
regLinkLoader(
  ({query}) => Boolean(query.promotionId) || query.promoModal === 'true',
  async () => (await import('./src/deeplink')).deeplinkHandler,
);

const {NEW, NEW_CHECKOUT, NEW_REDESIGN} = PROMO_CODE_INFO_SCREENS;

const load = async () => {
  const {PromoCodeInfoModal, t} = await import('./src/views/screens');
  return {default: PromoCodeInfoModal, title: t('accessibility.screenName')};
};

registerScreens('RootStack', [
  {name: NEW, options: IOS_CHECKOUT_DOUBLE_MODAL_OPTIONS, load},
  {name: NEW_CHECKOUT, options: IOS_CHECKOUT_DOUBLE_MODAL_OPTIONS, load},
  {name: NEW_REDESIGN, options: IOS_CHECKOUT_DOUBLE_MODAL_OPTIONS, load},
]);
