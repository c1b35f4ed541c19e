import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {moduleId, NEWBIES_PERSONALIZATION_SCREEN} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: NEWBIES_PERSONALIZATION_SCREEN,
  options: whiteScreenOptions,
  initialParams: {screenTestID: NEWBIES_PERSONALIZATION_SCREEN},
  load: async () => {
    const {NewbiesPersonalizationScreen, t} = await import('./src/views/newbies-personalization-screen');
    return {default: NewbiesPersonalizationScreen, title: t('labels.title')};
  },
});
