import {regProfileSection} from '@lmco/fmodule-profile';
import {makeNavigateEffect, registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {MODAL_ABOUT_SERVICE_SCREEN_NAME} from './src/ids';

registerScreens('RootStack', {
  name: MODAL_ABOUT_SERVICE_SCREEN_NAME,
  options: transparentScreenOptions,
  load: async () => {
    const {ModalAboutServicesView, t} = await import('./src/views/modal-about-service');
    return {default: ModalAboutServicesView, title: t('aboutService')};
  },
});

regProfileSection('aboutService', {open: () => makeNavigateEffect({name: MODAL_ABOUT_SERVICE_SCREEN_NAME})});
