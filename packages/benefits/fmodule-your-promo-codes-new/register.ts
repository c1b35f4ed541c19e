import {regModuleLoader} from '@lmco/core-runtime';
import {regProfileSection} from '@lmco/fmodule-profile';
import {makeNavigateEffect, modalScreenOptions, registerScreens} from '@lmco/smodule-navigation';
import {
  YOUR_PROMO_CODES_SCREEN_NAME_NEW as name,
  PROMOCODES_ABOVE_ORDER_PLACED,
  yourPromoCodes,
} from './src/ids';

regModuleLoader(yourPromoCodes.moduleId, () => import('./src/module'));

const load = async () => {
  const {PromoCodesFirstFrame, YourPromoCodesScreen, t} = await import('./src/views/your-promo-codes-screen');
  return {default: YourPromoCodesScreen, title: t('title'), known: PromoCodesFirstFrame};
};

// The main page has no tabs, so the screen opens in the root stack there. Elsewhere it opens inside the tabs,
// which stay visible.
registerScreens('RootStack', {
  name,
  address: {path: 'yours_promocodes'},
  load,
  preload: true,
});
registerScreens('ProfileStack', {name, load});
registerScreens('HomeStack', {name, load});
registerScreens('RootStack', {name: PROMOCODES_ABOVE_ORDER_PLACED, options: modalScreenOptions, load});

regProfileSection('promocodes', {
  open: () => makeNavigateEffect({name, params: {flags: {source: 'profile'}}}),
});
