import {multiModule} from '@lmco/core-runtime';
import type {NotificationConsentsFlags} from '@lmco/smodule-notifications';
import type {BannerMsg} from './banner/messages';
import type {BannerState} from './banner/state';
import type {Msg} from './screen/messages';
import type {State} from './screen/state';

export const notificationConsents = multiModule<Msg, State, NotificationConsentsFlags>(
  'notification-consents',
);

/** Each screen with the banner has its own instance. */
export const consentsBanner = multiModule<BannerMsg, BannerState>('consents-banner');
