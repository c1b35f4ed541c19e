import {regModuleLoader} from '@lmco/core-runtime';
import {IOS_CHECKOUT_DOUBLE_MODAL_OPTIONS} from '@lmco/fmodule-promo-code-info-new';
import {registerScreens} from '@lmco/smodule-navigation';
import {MODAL_PROMOCODES_NEW_SCREEN_NAME, promocodes, promocodesBadge} from './src/ids';

regModuleLoader(promocodes.moduleId, () => import('./src/modal/module'));
regModuleLoader(promocodesBadge.moduleId, () => import('./src/badge/module'));

registerScreens('RootStack', {
  name: MODAL_PROMOCODES_NEW_SCREEN_NAME,
  options: IOS_CHECKOUT_DOUBLE_MODAL_OPTIONS,
  load: async () => {
    const {PromocodesModal, t} = await import('./src/modal/views/promocodes-modal');
    return {default: PromocodesModal, title: t('title')};
  },
});
