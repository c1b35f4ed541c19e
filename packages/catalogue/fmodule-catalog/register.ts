import {regEffectLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {catalogAddress, taxonAddress} from '@lmco/smodule-taxons';

regEffectLoader('@lmco/fmodule-catalog/effects', () => import('./src/cart-handlers'));

registerScreens('CatalogStack', [
  {
    name: 'CatalogScreen',
    address: catalogAddress,
    preload: true,
    load: async () => (await import('./src/views/catalog-screen')).CatalogScreenZerp2,
  },
  {
    name: 'TaxonScreen',
    preload: true,
    address: taxonAddress,
    load: async () => (await import('./src/views/taxon-screen')).TaxonScreenZerp2,
  },
]);
