import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {ALL_RECOMMENDATIONS, definitionId, SIMILAR_LIST} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));

registerScreens('RootStack', [
  {
    name: ALL_RECOMMENDATIONS,
    isRestoredAfterReload: true,
    load: async () => (await import('./src/views/recommendations-screen')).AllRecommendationsScreenComponent,
  },
  {
    name: SIMILAR_LIST,
    isRestoredAfterReload: true,
    load: async () => (await import('./src/views/recommendations-screen')).ConnectedSimilarScreen,
  },
]);
