import type {Env} from '@lmco/core-runtime';
import {hasClaimsLoadedData} from './active-claims';
import {orderWidgets as service} from './ids';
import type {BottomSlotFlags, WidgetCard} from './selectors';
import {NO_WIDGETS} from './selectors';
import type {State} from './state';

/** Returns the orders as the server sorts them, and then the parcels. */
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

/** Returns what the bottom of a card shows: only the most urgent thing. */
export const getBottomSlotType = (flags: BottomSlotFlags) => {
  if (flags.isShowHereIComeButton === true) return 'here-i-come';
  if (flags.isCanShowAddressBlock === true) return 'address-block';
  if (flags.isCanShowOrderButton === true) return 'additional-order';
  if (flags.isCanShowPartnerButton === true) return 'call-to-partner';
  return flags.isCanShowOrderRate === true ? 'order-rate' : 'none';
};

/** Whether the customer is waiting for an order. Returns `undefined` while that is being loaded. */
export const selectIsOrderUnderWay = ({isAuthorized, state}: Pick<Env, 'isAuthorized' | 'state'>) => {
  const {orderWidgets: widgets, hasFailed} = state.get(service.id)?.data ?? {};
  if (!isAuthorized || hasFailed) return false;
  return widgets?.some(({shipmentStatus}) => shipmentStatus !== 'shipped');
};
