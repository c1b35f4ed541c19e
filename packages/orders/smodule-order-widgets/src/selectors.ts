import type {ActiveClaim} from '@lmco/utils-claims';
import type {OrderWidget, State} from './state';

/** Always the same array, so that a view sees that nothing has changed. */
export const NO_WIDGETS: readonly OrderWidget[] = [];

export const getSelector = ({type, data}: State) => {
  const isLoaded = type === 'READY';
  const orderWidgets = (isLoaded && data.orderWidgets) || NO_WIDGETS;
  return {
    isLoaded,
    isLoading: type === 'LOADING',
    ordersCount: orderWidgets.length,
    orderWidgets,
    orderRateType: data.orderRateType,
  };
};

export type ActiveClaimCard = ActiveClaim & {readonly type: 'active_claim'};
export type WidgetCard = OrderWidget | ActiveClaimCard;

export type BottomSlotFlags = {
  readonly isShowHereIComeButton?: unknown;
  readonly isCanShowAddressBlock?: unknown;
  readonly isCanShowOrderButton?: unknown;
  readonly isCanShowPartnerButton?: unknown;
  readonly isCanShowOrderRate?: unknown;
};
