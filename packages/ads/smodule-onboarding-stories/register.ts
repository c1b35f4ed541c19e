import {regModuleLoader} from '@lmco/core-runtime';
import {ADS_STORIES_MODAL} from '@lmco/fmodule-ads';
import {EScreens, registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {adsOnboardingStories, onboardingStories} from './src/ids';

regModuleLoader(onboardingStories.moduleId, () => import('./src/own/module'));
regModuleLoader(adsOnboardingStories.moduleId, () => import('./src/ads/module'));

registerScreens('RootStack', [
  {
    name: EScreens.MODAL_STORIES,
    options: transparentScreenOptions,
    load: async () => (await import('./src/own/views/modal-stories-screen')).ModalStoriesScreen,
  },
  {
    name: ADS_STORIES_MODAL,
    options: transparentScreenOptions,
    initialParams: {screenTestID: 'RootStack.ModalStories'},
    load: async () => (await import('./src/ads/ads-stories-modal')).AdsStoriesModalConnect,
  },
]);
