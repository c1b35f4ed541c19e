import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {orderedListModuleDefinitionId, RESTAURANTS_ORDERED_LIST_SCREEN} from './src/ids';

regModuleLoader(orderedListModuleDefinitionId, () => import('./src/module'));

registerScreens('RootStack', {
  name: RESTAURANTS_ORDERED_LIST_SCREEN,
  isRestoredAfterReload: true,
  load: async () => {
    const {OrderedListScreen, t} = await import('./src/views/ordered-list-screen');
    return {default: OrderedListScreen, title: t('screen.title')};
  },
});
