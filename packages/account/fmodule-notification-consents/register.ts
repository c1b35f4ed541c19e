import {regModuleLoader} from '@lmco/core-runtime';
import {regProfileSection} from '@lmco/fmodule-profile';
import {ENotificationConsentChangeSource} from '@lmco/smodule-analytics';
import {
  makeNavigateEffect,
  modalScreenOptions,
  registerScreens,
  whiteScreenOptions,
} from '@lmco/smodule-navigation';
import {NOTIFICATION_CONSENTS_SCREEN_NAME} from '@lmco/smodule-notifications';
import {consentsBanner, notificationConsents} from './src/ids';

regModuleLoader(notificationConsents.moduleId, () => import('./src/screen/module'));
regModuleLoader(consentsBanner.moduleId, () => import('./src/banner/module'));

registerScreens('RootStack', {
  name: NOTIFICATION_CONSENTS_SCREEN_NAME,
  address: {path: 'notification_consents'},
  options: {...modalScreenOptions, ...whiteScreenOptions},
  load: async () => {
    const {NotificationConsentsModal, t} = await import('./src/views/notification-consents');
    return {default: NotificationConsentsModal, title: t('accessibility.screenName')};
  },
});

regProfileSection('notificationConsents', {
  open: () =>
    makeNavigateEffect({
      name: NOTIFICATION_CONSENTS_SCREEN_NAME,
      params: {flags: {source: ENotificationConsentChangeSource.Profile}},
    }),
});
