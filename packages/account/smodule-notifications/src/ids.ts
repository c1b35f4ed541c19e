import {lateModule} from '@lmco/core-runtime';
import type {ENotificationConsentChangeSource} from '@lmco/smodule-analytics';
import type {Msg} from './messages';
import type {State} from './state';

/** Screens to which bell and links lead. Features above have them. */
export const NOTIFICATION_CENTER_SCREEN_NAME = 'NOTIFICATION_CENTER_SCREEN';
export const NOTIFICATION_CONSENTS_SCREEN_NAME = 'NOTIFICATION_CONSENT_SCREEN';

export type NotificationCenterFlags = {
  /** Who has opened it: "deeplink", or where the bell stands. */
  readonly source: string;
  /** The tab that shows first. */
  readonly selectedCategoryKey?: string | undefined;
  /** The placement of the advertisement above the list. */
  readonly promoCarouselTag?: string;
};

export type NotificationConsentsFlags = {readonly source: ENotificationConsentChangeSource};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [NOTIFICATION_CENTER_SCREEN_NAME]: {readonly flags: NotificationCenterFlags};
    readonly [NOTIFICATION_CONSENTS_SCREEN_NAME]: {readonly flags: NotificationConsentsFlags};
  }
}

/** How many notifications the customer hasn't read. */
export const notifications = lateModule<Msg, State>('notifications', 'smodule');
export const {moduleId: definitionId, uniqId, id: notificationsInstanceId} = notifications;
