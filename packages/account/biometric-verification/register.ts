import {regCustomerData} from '@lmco/smodule-auth';
import {modalScreenOptions, registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {AUXILIARY_BIOMETRY_SCREENS, BIOMETRY_SCREENS, clearVerification} from './src/ids';

const {ESIA_WEB_VIEW_SCREEN, BIO_INFO_MODAL_SCREEN} = BIOMETRY_SCREENS;

regCustomerData({clear: clearVerification});

registerScreens('RootStack', [
  {
    name: ESIA_WEB_VIEW_SCREEN,
    options: modalScreenOptions,
    initialParams: {screenTestID: ESIA_WEB_VIEW_SCREEN},
    load: async () => ({default: (await import('./src/views/esia-web-view-screen')).EsiaWebViewScreen}),
  },
  {
    name: BIO_INFO_MODAL_SCREEN,
    options: transparentScreenOptions,
    initialParams: {screenTestID: BIO_INFO_MODAL_SCREEN},
    load: async () => ({default: (await import('./src/views/bio-info-modal-screen')).BioInfoModalScreen}),
  },
  {
    name: AUXILIARY_BIOMETRY_SCREENS.TUTORIAL_SCREEN,
    options: {...transparentScreenOptions, gestureEnabled: false},
    load: async () => ({default: (await import('./src/views/tutorial-screen')).TutorialScreen}),
  },
]);
