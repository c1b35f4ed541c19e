import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getCartType} from '@lmco/smodule-current-order';

type Order = CurrentOrder | null | undefined;

const track = (eventName: string, order: Order, data?: {readonly option: string}): Effects =>
  order
    ? publicAnalyticsApi.trackEvent({
        eventName,
        eventData: {orderNumber: order.id, ...data, cartType: getCartType(order)},
      })
    : none();

export const analyticsEffects = {
  replacementSelectionStarted: (order: Order) => track('Checkout Replacement Selection Started', order),
  replacementOptionSelected: (order: Order, option: string) =>
    track('Checkout Replacement Selected', order, {option}),
};
