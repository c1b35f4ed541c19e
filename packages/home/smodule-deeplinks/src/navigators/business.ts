import {ECompanyAddingStartedSource, ELoginSource} from '@lmco/smodule-analytics';
import type {NavigationService} from '@lmco/smodule-navigation';

type Navigation = Pick<NavigationService, 'navigate'>;

export const b2bNewCompanyDeepLinkNavigator = (navigation: Navigation) => (): void =>
  navigation.navigate('B2B_REGISTER_COMPANY_REGISTER_SCREEN', {
    flags: {source: ECompanyAddingStartedSource.B2BDeeplink},
  });

/** For guests, who have to sign in as a business first. */
export const b2bRegistrationDeepLinkNavigator = (navigation: Navigation) => (): void =>
  navigation.navigate('AUTH_BY_PHONE_SCREEN', {
    initialB2bSelected: true,
    analyticsParams: {source: ELoginSource.B2BDeeplink},
  });
