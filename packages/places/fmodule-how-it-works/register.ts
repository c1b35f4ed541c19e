import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {definitionId, HOW_DRIVE_IN_WORKS_SCREEN} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));

registerScreens('RootStack', {
  name: HOW_DRIVE_IN_WORKS_SCREEN,
  options: transparentScreenOptions,
  load: async () => {
    const {HowItWorksModal, t} = await import('./src/views/how-it-works-modal');
    return {default: HowItWorksModal, title: t('title')};
  },
});
