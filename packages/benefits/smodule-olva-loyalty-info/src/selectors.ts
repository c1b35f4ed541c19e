import type {StateSource} from '@lmco/core-runtime';
import {olvaLoyaltyInfo} from './ids';
import type {LoyaltyInfoBanner, OlvaLoyaltyInfo} from './server';
import type {State} from './state';

/** `undefined` until the module has started. */
export const readOlvaLoyaltyInfo = (from: StateSource): State | undefined => olvaLoyaltyInfo.read(from);

export const isOlvaLoyaltyInfoLoading = (state: State | null | undefined): boolean =>
  state?.type === 'LOADING';

export const selectStateData = (state: State | null | undefined): OlvaLoyaltyInfo | undefined =>
  state?.loyaltyData;

/** Returns the message for a customer who has just joined. */
export const selectRegistrationNotification = (state: State | null | undefined): string | undefined =>
  selectStateData(state)?.notRegistered.notifications?.registrationWorks;

/** Returns the banners with content. The icons next to a title or a description don't count as content. */
export const getLoyaltyInfoTexts = (
  banners: readonly LoyaltyInfoBanner[] | undefined,
): readonly LoyaltyInfoBanner[] =>
  (banners ?? []).filter(({icon, description, title}) => icon || description || title);
