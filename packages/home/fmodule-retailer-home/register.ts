import {loadModule, regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {moduleIds as deliveryTerms} from '@lmco/smodule-delivery-terms';
import {registerScreens} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {spawnTaxons} from '@lmco/smodule-taxons';
import {combineTestID} from '@lmco/utils-views';
import {definitionId, HOME_SCREEN, REC_BLOCKS_KEY} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'), {preload: true});
regCustomerData({keys: [REC_BLOCKS_KEY]});
regLinkLoader(['retailer'], async () => (await import('./src/deeplink')).handleDeeplinks);

const isId = (text: string | undefined): boolean => text !== undefined && /^\d+$/.test(text);
type StoreInAddress = Readonly<Record<'retailer' | 'pickup', string | undefined>>;

registerScreens('HomeStack', {
  name: HOME_SCREEN,
  address: {
    path: 'home',
    read: ({retailer, pickup}) =>
      isId(retailer) ? {retailer, pickup: isId(pickup) ? pickup : undefined} : {},
    // A store that the opener passes in `flags` can't be expressed in the address.
    write: ({flags, retailer, pickup}) => (flags ? undefined : ({retailer, pickup} as StoreInAddress)),
  },
  initialParams: {screenTestID: combineTestID('HomeStack', HOME_SCREEN)},
  preload: true,
  load: async () => {
    // Starts loading the store's products at the same time as this screen's code.
    void spawnTaxons();
    // Loaded now, so that delivery time and price are still shown if the network is lost right after the
    // start.
    const [{HomeScreen, KnownShop}] = await Promise.all([
      import('./src/views/home-screen'),
      loadModule(deliveryTerms.moduleId),
    ]);
    return {default: HomeScreen, known: KnownShop};
  },
});
