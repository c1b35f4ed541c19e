import {regModuleLoader} from '@lmco/core-runtime';
import {modalScreenOptions, registerScreens} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {LINK_KIND, ORDER_SELECTABLE_REPEAT, OrderSelectableRepeat} from './src/ids';

regModuleLoader(OrderSelectableRepeat.moduleId, () => import('./src/selection/module'), {preload: true});
regLinkLoader([LINK_KIND], async () => (await import('./src/selection/deeplink')).handleDeepLinks);

registerScreens('RootStack', {
  name: ORDER_SELECTABLE_REPEAT,
  address: {path: `${LINK_KIND}/:shipmentNumber`},
  options: modalScreenOptions,
  initialParams: {screenTestID: 'OrderSelectableRepeatScreen'},
  load: async () => {
    const {OrderSelectableRepeatScreen, t} = await import('./src/views/order-selectable-repeat-screen');
    return {default: OrderSelectableRepeatScreen, title: t('title')};
  },
});
