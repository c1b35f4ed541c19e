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

/** Over whatever the customer looks at; only an app without its main page gets one first. */
export const notificationHistoryDeepLinkNavigator =
  (navigation: Navigation) =>
  ({selectedCategoryKey}: HistoryLink): void => {
    if (!isRootStoresRootExists(navigation)) {
      const routes = createNotificationHistoryPageRootTabsRoute();
      navigation.reset({routes, index: routes.length - 1});
    }
    navigation.navigate(NOTIFICATION_CENTER_SCREEN_NAME, {flags: {selectedCategoryKey, source: 'deeplink'}});
  };

/** Over the profile, where the customer is once the settings are closed. */
export const notificationConsentsDeepLinkNavigator = (navigation: Navigation) => (): void => {
  navigation.navigate(EScreens.PROFILE_STACK, {screen: EScreens.PROFILE_SCREEN});
  navigation.navigate(NOTIFICATION_CONSENTS_SCREEN_NAME, {
    flags: {source: ENotificationConsentChangeSource.Profile},
  });
};
