import type {StateSource} from '@lmco/core-runtime';
import {olvaLoyaltyInfo} from './ids';
import type {LoyaltyInfoBanner, OlvaLoyaltyInfo} from './server';
import type {State} from './state';

/** Nothing while the service hasn't begun. */
export const readOlvaLoyaltyInfo = (from: StateSource): State | undefined => olvaLoyaltyInfo.read(from);

export const isOlvaLoyaltyInfoLoading = (state: State | null | undefined): boolean =>
  state?.type === 'LOADING';

export const selectStateData = (state: State | null | undefined): OlvaLoyaltyInfo | undefined =>
  state?.loyaltyData;

/** What a customer reads who has just joined. */
export const selectRegistrationNotification = (state: State | null | undefined): string | undefined =>
  selectStateData(state)?.notRegistered.notifications?.registrationWorks;

/** Those that say something: icons beside nothing are none. */
export const getLoyaltyInfoTexts = (
  banners: readonly LoyaltyInfoBanner[] | undefined,
): readonly LoyaltyInfoBanner[] =>
  (banners ?? []).filter(({icon, description, title}) => icon || description || title);
