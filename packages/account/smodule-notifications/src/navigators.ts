import {ENotificationConsentChangeSource} from '@lmco/smodule-analytics';
import type {NavigationService} from '@lmco/smodule-navigation';
import {
  createNotificationHistoryPageRootTabsRoute,
  EScreens,
  isRootStoresRootExists,
} from '@lmco/smodule-navigation';
import {NOTIFICATION_CENTER_SCREEN_NAME, NOTIFICATION_CONSENTS_SCREEN_NAME} from './ids';

type Navigation = Pick<NavigationService, 'navigate' | 'reset' | 'getRootState'>;
type HistoryLink = {readonly selectedCategoryKey: string | undefined};

/**
 * Opens the notification centre above the current screen. If the app has no main screen yet, that is opened
 * first.
 */
export const notificationHistoryDeepLinkNavigator =
  (navigation: Navigation) =>
  ({selectedCategoryKey}: HistoryLink): void => {
    if (!isRootStoresRootExists(navigation)) {
      const routes = createNotificationHistoryPageRootTabsRoute();
      navigation.reset({routes, index: routes.length - 1});
    }
    navigation.navigate(NOTIFICATION_CENTER_SCREEN_NAME, {flags: {selectedCategoryKey, source: 'deeplink'}});
  };

/** Opens the notification settings above the profile, which the customer sees after closing them. */
export const notificationConsentsDeepLinkNavigator = (navigation: Navigation) => (): void => {
  navigation.navigate(EScreens.PROFILE_STACK, {screen: EScreens.PROFILE_SCREEN});
  navigation.navigate(NOTIFICATION_CONSENTS_SCREEN_NAME, {
    flags: {source: ENotificationConsentChangeSource.Profile},
  });
};
