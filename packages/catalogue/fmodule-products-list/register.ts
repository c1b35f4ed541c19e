/*
 * Registers the products list module and its screen through dynamic imports, so that registering
 * them doesn't itself load their code.
 */
import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {taxonAddress} from '@lmco/smodule-taxons';
import {moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('CatalogStack', {
  name: 'ProductsScreen',
  address: taxonAddress,
  preload: true,
  load: async () => (await import('./src/views/products-screen')).ProductsScreen,
});
