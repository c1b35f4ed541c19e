import {NativePackagesPlatform} from '@lmco/core-device';
import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {DAAS_CLAIM_COMMENT, DAAS_V2_CLAIM_HISTORY} from '@lmco/smodule-daas-select-address';
import {registerScreens} from '@lmco/smodule-navigation';
import {COMMENT_KEY, UNSENT_KEY} from './src/comment/ids';
import {ClaimsHistoryModel} from './src/ids';

regModuleLoader(ClaimsHistoryModel.moduleId, () => import('./src/module'));

regCustomerData({keys: [COMMENT_KEY, UNSENT_KEY]});

registerScreens('RootStack', [
  {
    name: DAAS_V2_CLAIM_HISTORY,
    isRestoredAfterReload: true,
    options: {gestureEnabled: false},
    load: async () => {
      const {ClaimsHistoryScreen, t} = await import('./src/views/claims-history');
      return {default: ClaimsHistoryScreen, title: t('title')};
    },
  },
  {
    name: DAAS_CLAIM_COMMENT,
    isRestoredAfterReload: true,
    load: async () => {
      const [{ClaimCommentScreen, t}] = await Promise.all([
        import('./src/comment/views/comment-screen'),
        NativePackagesPlatform.mediaPickerModule?.module.preload?.(),
      ]);
      return {default: ClaimCommentScreen, title: t('title')};
    },
  },
]);
