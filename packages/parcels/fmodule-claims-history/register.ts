import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {ClaimsHistoryModel, DAAS_V2_CLAIM_HISTORY} from './src/ids';

regModuleLoader(ClaimsHistoryModel.moduleId, () => import('./src/module'));

// Awaits its feature: bundle-daas, whose pages lead here.
registerScreens('RootStack', {
  name: DAAS_V2_CLAIM_HISTORY,
  options: {gestureEnabled: false},
  load: async () => {
    const {ClaimsHistoryScreen, t} = await import('./src/views/claims-history');
    return {default: ClaimsHistoryScreen, title: t('title')};
  },
});
