/*
 * Registers the promotion's search screen in the root stack and imports its code, together with
 * its title, when the screen is loaded.
 */
import {EMultiRetailSearchScreens} from '@lmco/fmodule-multi-search';
import {registerScreens} from '@lmco/smodule-navigation';

registerScreens('RootStack', {
  name: EMultiRetailSearchScreens.PROMO_MULTI_RETAIL_SEARCH,
  isRestoredAfterReload: true,
  load: async () => {
    const {PromoMultiretailerScreen, t} = await import('./src/views/promo-multiretailer-screen');
    return {default: PromoMultiretailerScreen, title: t('title')};
  },
});
