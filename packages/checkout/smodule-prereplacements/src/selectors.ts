import type {StateSource} from '@lmco/core-runtime';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {PRE_REPLACEMENT_AVAILABLE_SHIPMENT_STATES} from './constants';
import {prereplacements} from './ids';
import type {SelectedPrereplacement} from './server';
import type {State} from './state';

export const getPrereplacementsInfoFromEnv = prereplacements.read;

/** Whether substitutes can be chosen, now or after the list is loaded. */
export const getIsPreReplacementsAvailable = (state: State | undefined): boolean =>
  state?.isEnabled === true && (!state.isLoadingPrereplacementsData || state.prereplacementsData.size > 0);

/** Returns the substitutes for the product that is being replaced. */
export const getChosenPrereplacements = (state: State | undefined): readonly SelectedPrereplacement[] => {
  const card = state?.prereplacementsFlow.originalHorizontalProduct;
  return state?.prereplacementsData.get(card?.preReplacement?.retailerSku ?? '')?.selected ?? [];
};

const OFFERED_IN: ReadonlySet<unknown> = new Set(PRE_REPLACEMENT_AVAILABLE_SHIPMENT_STATES);

export const isPrereplacementOffered = (shipmentState: string | null | undefined): boolean =>
  OFFERED_IN.has(shipmentState);

type Counted = {readonly shipmentState?: string | null | undefined; readonly lowQuantityCount: number};
type AnalyticsInfo = {
  readonly isPrereplacementAvailable?: boolean;
  readonly prereplacementRiskyItemsCnt?: number;
};

/** Returns the parameters of analytics events. */
export const getPrerepacementAnalyticsInfo = (
  state: State | undefined,
  {shipmentState, lowQuantityCount}: Counted,
): AnalyticsInfo => {
  if (!state) return {};
  if (!getIsPreReplacementsAvailable(state)) return {isPrereplacementAvailable: false};
  const isPast = Boolean(shipmentState) && !isPrereplacementOffered(shipmentState);
  return {isPrereplacementAvailable: true, prereplacementRiskyItemsCnt: isPast ? 0 : lowQuantityCount};
};

export const getPrerepacementAnalyticsInfoFromEnv = (from: StateSource, counted: Counted): AnalyticsInfo =>
  getPrerepacementAnalyticsInfo(getPrereplacementsInfoFromEnv(from), counted);

/** Returns whether the reminder can be shown now, and whether it is for a checkout or a placed order. */
export const preReplacementsModalSelector = (
  {source, modalData, isNewPreReplacementFlowEnabled, timeWhenModalCanBeShow}: State,
  now: number,
) => ({
  source,
  canBeViewed: isNewPreReplacementFlowEnabled ? modalData.isFirstView : now > timeWhenModalCanBeShow,
});

const NO_STORE_ID = -1;

/** Returns the goods to ask the server about: all that are in the checkout and still available. */
export const convertLineItemsToPreReplacementFetchItems = ({shipments}: Pick<CurrentOrder, 'shipments'>) =>
  shipments
    .filter(shipment => shipment.checkout)
    .flatMap(({retailer, lineItems}) =>
      lineItems
        .filter(line => line.product.active)
        .map(({quantity, product}) => ({
          quantity,
          retailerId: retailer.id,
          retailerSku: product.retailerSku,
          storeId: product.storeId ?? NO_STORE_ID,
        })),
    );
