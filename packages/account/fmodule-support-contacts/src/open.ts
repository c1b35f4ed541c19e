import type {Effects} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {ChatFlags} from './ids';
import {SUPPORT_CHAT_SCREEN_NAME} from './ids';

type ChatToOpen = ChatFlags & {
  /** The screen on which the customer asked for help. */
  readonly source: string;
};

/** Opens the support chat, with the order if there is one. */
export const openSupportChat = ({source, shipmentNumber, scenario = 'order'}: ChatToOpen): Effects => [
  makeNavigateEffect({
    name: SUPPORT_CHAT_SCREEN_NAME,
    // A separate key for each order, because another chat may be open below, with the screens that led from
    // it to this order.
    key: `support ${shipmentNumber ?? ''}`,
    params: {flags: shipmentNumber ? {scenario, shipmentNumber} : {}},
  }),
  publicAnalyticsApi.trackEvent({eventName: 'Support Chat Clicked', eventData: {source, shipmentNumber}}),
];
