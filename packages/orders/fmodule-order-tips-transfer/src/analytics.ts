import type {Effects} from '@lmco/core-runtime';
import {type ShippingTeamMemberRole, ShippingTeamMemberRoles} from '@lmco/fmodule-order-tips';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';

export const ANALYTICS_FAIL_REASON_ORDER_NOT_COMPLETED = 'order_not_completed';

/** Returns the name of the role in analytics. */
export const getAnalyticsExecutorRole = (role: ShippingTeamMemberRole | undefined): string => {
  switch (role) {
    case ShippingTeamMemberRoles.SHOPPER:
      return 'picker';
    case ShippingTeamMemberRoles.DRIVER:
      return 'courier';
    default:
      return 'none';
  }
};

type Properties = Readonly<Record<string, unknown>>;

const event =
  (eventName: string) =>
  (eventData: Properties): Effects =>
    publicAnalyticsApi.trackEvent({eventName, eventData});

export const events = {
  tipsViewed: event('Order Tips Viewed'),
  thanksClicked: event('Order Tips Thanks Clicked'),
  thanksSucceeded: event('Order Tips Thanks Succeeded'),
  thanksFailed: event('Order Tips Thanks Failed'),
};
