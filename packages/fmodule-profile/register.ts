/*
 * Connects the profile to the application when it is imported: the removal module, the effect that
 * saves edits, the deeplink handler and the screens. Nothing here is called by name, since the
 * work is done by the registrations and by the side effects of the first import. Each screen is
 * loaded through a dynamic import, so its code is fetched only on demand.
 */
import './src/main/own-sections';
import {makeErrRes, makeSucRes, regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {EScreens, modalScreenOptions, registerScreens} from '@lmco/smodule-navigation';
import {DEEPLINK_EVENT_TYPE, regEventHandler} from '@lmco/smodule-root';
import {getUserContainer} from '@lmco/smodule-user-info';
import {deeplinkHandler} from './src/edit/deeplink';
import {effects} from './src/edit/effects';
import {PROFILE_EDIT_ROUTE_NAME} from './src/edit/route';
import {t as editText} from './src/edit/texts';
import {t} from './src/main/texts';
import {REMOVE_PROFILE_CONFIRMATION_SCREEN_ROUTE_NAME} from './src/removal/ids';
import {moduleDefinition as removalDefinition} from './src/removal/module';
import {t as removalText} from './src/removal/texts';

// The removal module is spawned by its id alone, so its definition has to be registered before
// that.
regModuleDefinition(removalDefinition);

regEffect(effects.save, async ({data: {changes, resultMsg}}, dispatch) => {
  // A rejected request becomes an error result, so the sender gets its answer message either way
  // and can leave its saving state.
  const data = await getUserContainer().User.editUserInfo(changes).then(makeSucRes, makeErrRes);
  dispatch({type: resultMsg, data});
});

regEventHandler(deeplinkHandler, [DEEPLINK_EVENT_TYPE]);

registerScreens('ProfileStack', {
  name: EScreens.PROFILE_SCREEN,
  preload: true,
  options: {title: t('title')},
  load: async () => (await import('./src/main/views/profile-main-screen')).ProfileMainScreen,
});

registerScreens('RootStack', [
  {
    name: PROFILE_EDIT_ROUTE_NAME,
    address: 'profile/edit',
    options: {...modalScreenOptions, title: editText('title')},
    load: async () => (await import('./src/edit/views/profile-edit-screen')).ProfileEditScreen,
  },
  {
    name: REMOVE_PROFILE_CONFIRMATION_SCREEN_ROUTE_NAME,
    // It shows a deletion that is underway.
    address: false,
    options: {...modalScreenOptions, title: removalText('label')},
    load: async () =>
      (await import('./src/removal/views/confirmation-screen')).RemoveProfileConfirmationScreen,
  },
]);
