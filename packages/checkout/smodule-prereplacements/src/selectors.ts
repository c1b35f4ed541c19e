import type {StateSource} from '@lmco/core-runtime';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {PRE_REPLACEMENT_AVAILABLE_SHIPMENT_STATES} from './constants';
import {prereplacements} from './ids';
import type {SelectedPrereplacement} from './server';
import type {State} from './state';

export const getPrereplacementsInfoFromEnv = prereplacements.read;

/** Something can be chosen, or soon can. */
export const getIsPreReplacementsAvailable = (state: State | undefined): boolean =>
  state?.isEnabled === true && (!state.isLoadingPrereplacementsData || state.prereplacementsData.size > 0);

/** What comes in place of the product that is being replaced. */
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

/** How events tell of it. */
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

/** Whether the customer may be reminded now. */
export const preReplacementsModalSelector = (
  {source, modalData, isNewPreReplacementFlowEnabled, timeWhenModalCanBeShow}: State,
  now: number,
) => ({
  source,
  canBeViewed: isNewPreReplacementFlowEnabled ? modalData.isFirstView : now > timeWhenModalCanBeShow,
});

const NO_STORE_ID = -1;

/** What the service is asked about: all that is ordered now, and that the shop still has. */
export const convertLineItemsToPreReplacementFetchItems = ({shipments}: Pick<CurrentOrder, 'shipments'>) =>
  shipments
    .filter(shipment => shipment?.checkout)
    .flatMap(({retailer, lineItems}) =>
      lineItems
        .filter(line => line?.product.active)
        .map(({quantity, product}) => ({
          quantity,
          retailerId: retailer?.id,
          retailerSku: product.retailerSku,
          storeId: product.storeId ?? NO_STORE_ID,
        })),
    );
