import {regModuleLoader} from '@lmco/core-runtime';
import {regProfileSection} from '@lmco/fmodule-profile';
import {makeNavigateEffect, registerScreens} from '@lmco/smodule-navigation';
import {definitionId, ORDER_HISTORY_SCREEN_NAME} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));

const screen = {
  name: ORDER_HISTORY_SCREEN_NAME,
  // The source of the visit isn't read from the URL, because it counts only once.
  address: {path: 'orders', read: () => ({})},
  load: async () => {
    const {OrderHistoryScreen, t} = await import('./src/views/order-history-screen');
    return {default: OrderHistoryScreen, title: t('ordersHistory')};
  },
} as const;
// When opened from the main screen, the list has no tab bar. When opened from other screens, it keeps theirs.
registerScreens('RootStack', screen);
registerScreens('HomeStack', screen);
registerScreens('ProfileStack', screen);

regProfileSection('ordersHistory', {
  open: () => makeNavigateEffect({name: ORDER_HISTORY_SCREEN_NAME, params: {source: 'profile'}}),
});
