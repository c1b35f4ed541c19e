import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {combineTestID} from '@lmco/utils-views';
import {definitionId, HOME_FLAT_TAXONS_MODAL} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'), {preload: true});
regEffectLoader('fmodule-home-flat/effects', () => import('./src/handlers'), {preload: true});

registerScreens('RootStack', {
  name: HOME_FLAT_TAXONS_MODAL,
  options: transparentScreenOptions,
  initialParams: {screenTestID: combineTestID('HomeStack', HOME_FLAT_TAXONS_MODAL)},
  load: async () => {
    const {HomeFlatTaxonsModalView, t} = await import('./src/views/taxons-modal');
    return {default: HomeFlatTaxonsModalView, title: t('category')};
  },
});
