import {registerScreens} from '@lmco/smodule-navigation';

const load = () => import('./awaited-pages');

// Tabs whose features aren't built yet: each of them registers its own first screen and takes its line from here.
registerScreens('CatalogStack', [
  {
    name: 'CatalogScreen',
    address: 'catalog',
    options: {title: 'Каталог'},
    load: async () => (await load()).CatalogPage,
  },
  {name: 'TaxonScreen', options: {title: 'Каталог'}, load: async () => (await load()).CatalogPage},
]);
registerScreens('FavoriteStack', {
  name: 'FavoriteScreen',
  address: 'favorite',
  options: {title: 'Любимые'},
  load: async () => (await load()).FavoritePage,
});
