import type {StateProvider} from '@lmco/core-runtime';
import {getConsentsBannerWasClosedFromProvider} from '@lmco/smodule-notifications';

export type BannerState = {
  readonly isConsentsGiven: boolean;
  readonly isPermissionGranted: boolean;
};

/** Nothing shows until the banner learns otherwise. */
export const initialState: BannerState = {isConsentsGiven: true, isPermissionGranted: true};

/** What the phone forbids comes first: without it the consent is worth nothing. */
export const selectVariant = (
  state: BannerState | undefined,
  provider: StateProvider,
): 'settings' | 'app' | undefined => {
  if (!state || getConsentsBannerWasClosedFromProvider(provider)) return undefined;
  if (!state.isPermissionGranted) return 'settings';
  return state.isConsentsGiven ? undefined : 'app';
};
