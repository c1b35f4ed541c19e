import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {deprecatedAdditionalOrderPublicApi} from '@lmco/smodule-additional-order';
import {ECategoryViewedSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {getIsCartAvailable} from '@lmco/smodule-cart-bottom-sheet';
import {getChosenStoreFromEnv} from '@lmco/smodule-chosen-store';
import type {ListedTaxon} from '@lmco/smodule-taxons';
import {getAcceptedCategories} from '@lmco/smodule-taxons';

type MainTaxons = readonly Pick<ListedTaxon, 'id' | 'isAlcohol'>[];

const trackCategoryShowed = (mainTaxons: MainTaxons, more = {}): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Category Showed',
    eventData: {
      categoryAccepted: getAcceptedCategories(mainTaxons),
      source: ECategoryViewedSource.Catalogue,
      isCartAvailable: getIsCartAvailable(),
      ...more,
    },
  });

/** Event for the catalogue of one store. */
export const makeCategoryShowedAnalyticEffect = (state: {readonly mainTaxons: MainTaxons}) =>
  trackCategoryShowed(state.mainTaxons);

/** Event for the combined catalogue of all stores. */
export const makeCategoryShowedAnalyticsEffect = (state: {readonly mainTaxons: MainTaxons}) =>
  trackCategoryShowed(state.mainTaxons, {productCentricFlag: true});

export type CategoryViewed = {
  readonly sourceIdentifier?: unknown;
  readonly source?: string | undefined;
  readonly isMerge?: boolean | undefined;
  /** Position of the category in its list, from 0. */
  readonly index?: number | undefined;
  readonly productCenticityFlag?: boolean | undefined;
};

type SelectedTaxon = Pick<ListedTaxon, 'id' | 'name' | 'collapsibleCategoryName' | 'isAlcohol' | 'depth'>;

export const makeCategoryViewedAnalyticEffect = (
  {selectedTaxon}: {readonly selectedTaxon?: SelectedTaxon | null | undefined},
  {sourceIdentifier, source, isMerge, index = 0, productCenticityFlag}: CategoryViewed,
  retailerVertical?: string,
): Effects => {
  if (!selectedTaxon) return none();
  const {id, name, collapsibleCategoryName, isAlcohol, depth} = selectedTaxon;
  return publicAnalyticsApi.trackEvent({
    eventName: 'Category Viewed',
    eventData: {
      sourceType: ' ',
      sourceIdentifier: String(sourceIdentifier ?? ''),
      categoryId: id,
      source,
      isAlcohol,
      categoryName: collapsibleCategoryName || name,
      categoryDepth: depth,
      position: index + 1,
      isMerge,
      retailerVertical: retailerVertical ?? 'grocery',
      isCartAvailable: getIsCartAvailable(),
      productCenticityFlag,
    },
  });
};

type OpenedCategory = {
  readonly selectedTaxon?: SelectedTaxon | undefined;
  /** `undefined` in the combined catalogue of all stores of a kind. */
  readonly storeId: number | undefined;
};

/** Reports a viewed category: the screen's own data, plus what the app knows about the store. */
export const trackCategoryViewed = (
  {selectedTaxon, storeId}: OpenedCategory,
  viewed: CategoryViewed,
  env: Pick<Env, 'state'>,
): Effects =>
  makeCategoryViewedAnalyticEffect(
    {selectedTaxon},
    {
      ...viewed,
      isMerge: deprecatedAdditionalOrderPublicApi.getFlagAdditionalOrderFlow(),
      productCenticityFlag: storeId ? undefined : true,
    },
    storeId ? getChosenStoreFromEnv(env)?.vertical : undefined,
  );

type Services = {
  readonly analyticsClient: {trackEvent(name: string, data: Readonly<Record<string, unknown>>): unknown};
};

/** Makes the events above for code that gets the app's services as a parameter. */
export const categoryScreenEventsCreator = ({analyticsClient}: Services) => ({
  categoryViewed: (params: Readonly<Record<string, unknown>>) =>
    analyticsClient.trackEvent('Category Viewed', {
      ...params,
      isMerge: deprecatedAdditionalOrderPublicApi.getFlagAdditionalOrderFlow(),
    }),
  categoryShowed: (params: Readonly<Record<string, unknown>>) =>
    analyticsClient.trackEvent('Category Showed', params),
});
