import {registerScreens} from '@lmco/smodule-navigation';

const load = () => import('./awaited-pages');

// Tabs whose features aren't built yet: each of them registers its own first screen and takes its line from here.
registerScreens('FavoriteStack', {
  name: 'FavoriteScreen',
  address: 'favorite',
  options: {title: 'Любимые'},
  load: async () => (await load()).FavoritePage,
});
