import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {definitionId, PRODUCT_CENTRIC_JOB_SCREEN} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));

registerScreens('RootStack', {
  name: PRODUCT_CENTRIC_JOB_SCREEN,
  isRestoredAfterReload: true,
  initialParams: {screenTestID: 'ProductCentricJobScreen'},
  load: async () => {
    const {ProductCentricJobScreenViewConnected, t} = await import('./src/views/job-screen');
    return {default: ProductCentricJobScreenViewConnected, title: t('title')};
  },
});
