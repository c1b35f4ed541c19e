import {regModuleLoader} from '@lmco/core-runtime';
import {EScreens, modalScreenOptions, registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {DEEPLINK_EVENT_TYPE, regEventHandler} from '@lmco/smodule-root';
import {deeplinkHandler} from './src/edit/deeplink';
import {PROFILE_EDIT_ROUTE_NAME} from './src/edit/route';
import {profileRemoval, REMOVE_PROFILE_CONFIRMATION_SCREEN_ROUTE_NAME} from './src/removal/ids';

regModuleLoader(profileRemoval.moduleId, () => import('./src/removal/module'));

regEventHandler(deeplinkHandler, [DEEPLINK_EVENT_TYPE]);

registerScreens('ProfileStack', {
  name: EScreens.PROFILE_SCREEN,
  address: 'profile',
  preload: true,
  load: async () => {
    const {ProfileMainScreen, t} = await import('./src/main/views/profile-main-screen');
    return {default: ProfileMainScreen, title: t('title')};
  },
});

registerScreens('RootStack', [
  {
    name: PROFILE_EDIT_ROUTE_NAME,
    address: 'profile/edit',
    options: {...modalScreenOptions, ...whiteScreenOptions},
    load: async () => {
      const {ProfileEditScreen, t} = await import('./src/edit/views/profile-edit-screen');
      return {default: ProfileEditScreen, title: t('title')};
    },
  },
  {
    name: REMOVE_PROFILE_CONFIRMATION_SCREEN_ROUTE_NAME,
    options: {...modalScreenOptions, ...whiteScreenOptions},
    load: async () => {
      const {RemoveProfileConfirmationScreen, t} = await import('./src/removal/views/confirmation-screen');
      return {default: RemoveProfileConfirmationScreen, title: t('label')};
    },
  },
]);
