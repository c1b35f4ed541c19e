import type {StateProvider} from '@lmco/core-runtime';
import {getConsentsBannerWasClosedFromProvider} from '@lmco/smodule-notifications';

export type BannerState = {
  readonly isConsentsGiven: boolean;
  readonly isPermissionGranted: boolean;
};

/** Hides the banner until the permission and the consent are known. */
export const initialState: BannerState = {isConsentsGiven: true, isPermissionGranted: true};

/**
 * Returns what the banner asks for. The phone's permission comes first, because the consent is useless
 * without it.
 */
export const selectVariant = (
  state: BannerState | undefined,
  provider: StateProvider,
): 'settings' | 'app' | undefined => {
  if (!state || getConsentsBannerWasClosedFromProvider(provider)) return undefined;
  if (!state.isPermissionGranted) return 'settings';
  return state.isConsentsGiven ? undefined : 'app';
};
