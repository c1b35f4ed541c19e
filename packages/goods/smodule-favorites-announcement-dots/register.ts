import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomersOwn} from '@lmco/smodule-auth';
import {favoritesDots, favoritesDotsModuleId, STORED_DOT_KEY} from './src/ids';
import {msgs} from './src/messages';

regModuleLoader(favoritesDotsModuleId, () => import('./src/module'));
regCustomersOwn({
  keys: [STORED_DOT_KEY],
  forget: () => favoritesDots.send(msgs.SET_IS_ANNOUNCEMENT_DOT_VISIBLE(false)),
});
