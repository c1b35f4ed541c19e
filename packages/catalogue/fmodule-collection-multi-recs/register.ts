import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {COLLECTION_MULTI_RECS_SCREEN, moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

const screen = {
  name: COLLECTION_MULTI_RECS_SCREEN,
  isRestoredAfterReload: true,
  load: async () => {
    const {CollectionMultiRecsScreenConnected, t} = await import('./src/views/collection-screen');
    return {default: CollectionMultiRecsScreenConnected, title: t('title')};
  },
} as const;

// Opens from a store's screen, and from the main screen.
registerScreens('HomeStack', screen);
registerScreens('RootStack', screen);
