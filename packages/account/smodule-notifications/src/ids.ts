import {lateModule} from '@lmco/core-runtime';
import type {ENotificationConsentChangeSource} from '@lmco/smodule-analytics';
import type {Msg} from './messages';
import type {State} from './state';

/**
 * Names of screens that the bell and deep links open. The screens themselves are in packages of a higher
 * layer.
 */
export const NOTIFICATION_CENTER_SCREEN_NAME = 'NOTIFICATION_CENTER_SCREEN';
export const NOTIFICATION_CONSENTS_SCREEN_NAME = 'NOTIFICATION_CONSENT_SCREEN';

export type NotificationCenterFlags = {
  /** "deeplink", or the screen with the bell that was pressed. */
  readonly source: string;
  /** The tab to open first. */
  readonly selectedCategoryKey?: string | undefined;
  /** The placement of the ad above the list. */
  readonly promoCarouselTag?: string;
};

export type NotificationConsentsFlags = {readonly source: ENotificationConsentChangeSource};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [NOTIFICATION_CENTER_SCREEN_NAME]: {readonly flags: NotificationCenterFlags};
    readonly [NOTIFICATION_CONSENTS_SCREEN_NAME]: {readonly flags: NotificationConsentsFlags};
  }
}

/** The number of unread notifications. */
export const notifications = lateModule<Msg, State>('notifications', 'smodule');
export const {moduleId: definitionId, uniqId, id: notificationsInstanceId} = notifications;
