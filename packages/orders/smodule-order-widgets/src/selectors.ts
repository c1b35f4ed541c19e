import type {ActiveClaim} from '@lmco/utils-claims';
import {hasClaimsLoadedData} from './active-claims';
import type {OrderWidget, State} from './state';

/** Always the same one, so that a view sees that nothing has changed. */
const NO_WIDGETS: readonly OrderWidget[] = [];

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

/** Orders in the service's order, then the parcels. */
export const selectorActiveOrderWidgetCarousel = (
  {type, data: {orderWidgets: widgets = NO_WIDGETS, activeClaims, orderRateType}}: State,
  showClaims: boolean,
) => {
  const isLoading = type === 'LOADING';
  const hasClaims = showClaims && (widgets.length > 0 || !isLoading) && hasClaimsLoadedData(activeClaims);
  const cardData: readonly WidgetCard[] = hasClaims
    ? [...widgets, ...activeClaims.data.claims.map(claim => ({...claim, type: 'active_claim'}) as const)]
    : widgets;
  return {cardData, isLoading, isReady: type === 'READY', isEmpty: cardData.length === 0, orderRateType};
};

type BottomSlotFlags = {
  readonly isShowHereIComeButton?: unknown;
  readonly isCanShowAddressBlock?: unknown;
  readonly isCanShowOrderButton?: unknown;
  readonly isCanShowPartnerButton?: unknown;
  readonly isCanShowOrderRate?: unknown;
};

/** A card has one thing at its foot: the most urgent. */
export const getBottomSlotType = (flags: BottomSlotFlags) => {
  if (flags.isShowHereIComeButton === true) return 'here-i-come';
  if (flags.isCanShowAddressBlock === true) return 'address-block';
  if (flags.isCanShowOrderButton === true) return 'additional-order';
  if (flags.isCanShowPartnerButton === true) return 'call-to-partner';
  return flags.isCanShowOrderRate === true ? 'order-rate' : 'none';
};
