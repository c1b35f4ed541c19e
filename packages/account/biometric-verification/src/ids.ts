import type {Effects, Invoker} from '@lmco/core-runtime';
import {asModuleId, makeDispatchEffect} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';

export const BIOMETRIC_AUTH_ID = 'biometric-verification';

export const clearVerification = (): Effects =>
  makeDispatchEffect({type: 'customerLeft'}, asModuleId(BIOMETRIC_AUTH_ID));

export const BIOMETRY_SCREENS = {
  ESIA_WEB_VIEW_SCREEN: 'ESIA_WEB_VIEW_SCREEN',
  BIO_INFO_MODAL_SCREEN: 'BIO_INFO_MODAL_SCREEN',
} as const;
export const AUXILIARY_BIOMETRY_SCREENS = {TUTORIAL_SCREEN: 'TUTORIAL_SCREEN'} as const;

export type TutorialVariant =
  'checkout' | 'default' | 'default_pickup_available' | 'default_pickup_unavailable';

export type TutorialFlags = {
  readonly variant: TutorialVariant;
  /** Notified when the customer continues to the portal. */
  readonly mainActionInvoker: Invoker<undefined>;
  /** Notified when the customer prefers to pick up the order. */
  readonly secondaryActionInvoker: Invoker<undefined>;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly ESIA_WEB_VIEW_SCREEN: NoParams;
    readonly BIO_INFO_MODAL_SCREEN: NoParams;
    readonly TUTORIAL_SCREEN: TutorialFlags;
  }
}
