import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {favoritesDots, favoritesDotsModuleId, STORED_DOT_KEY} from './src/ids';
import {msgs} from './src/messages';

regModuleLoader(favoritesDotsModuleId, () => import('./src/module'));
regCustomerData({
  keys: [STORED_DOT_KEY],
  clear: () => favoritesDots.send(msgs.SET_IS_ANNOUNCEMENT_DOT_VISIBLE(false)),
});
