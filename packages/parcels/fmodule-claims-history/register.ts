import {regModuleLoader} from '@lmco/core-runtime';
import {DAAS_V2_CLAIM_HISTORY} from '@lmco/smodule-daas-select-address';
import {registerScreens} from '@lmco/smodule-navigation';
import {ClaimsHistoryModel} from './src/ids';

regModuleLoader(ClaimsHistoryModel.moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: DAAS_V2_CLAIM_HISTORY,
  isKept: true,
  options: {gestureEnabled: false},
  load: async () => {
    const {ClaimsHistoryScreen, t} = await import('./src/views/claims-history');
    return {default: ClaimsHistoryScreen, title: t('title')};
  },
});
