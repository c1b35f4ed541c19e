import type {Effects} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {ChatFlags} from './ids';
import {SUPPORT_CHAT_SCREEN_NAME} from './ids';

type Opened = ChatFlags & {
  /** Where the customer has asked for help. */
  readonly source: string;
};

/** Leads to somebody who helps, with the order in hand if there is one. */
export const openSupportChat = ({source, shipmentNumber, scenario = 'order'}: Opened): Effects => [
  makeNavigateEffect({
    name: SUPPORT_CHAT_SCREEN_NAME,
    // Another chat may lie below, with the pages that have led from it to this order.
    key: `support ${shipmentNumber ?? ''}`,
    params: {flags: shipmentNumber ? {scenario, shipmentNumber} : {}},
  }),
  publicAnalyticsApi.trackEvent({eventName: 'Support Chat Clicked', eventData: {source, shipmentNumber}}),
];
