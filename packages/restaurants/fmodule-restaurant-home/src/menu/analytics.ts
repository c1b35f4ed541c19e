import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {toNotNanNumberOrZero} from '@lmco/core-utils';
import {ECategoryViewedSource, ProductActionSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {promoBadgesAnalyticsMapper} from '@lmco/smodule-badges';
import {makeProductAnalyticParams} from '@lmco/smodule-products';
import type {Restaurant} from '@lmco/utils-restaurants';
import type {ViewableRow} from './messages';
import type {BannerItem, DishItem, MenuTaxon} from './state';

export const MENU_ADS_SOURCE = 'ads_banner_snipped_restaurant';

const track = (eventName: string, eventData: Readonly<Record<string, unknown>>): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData});

const NO_CATEGORY = 'no_parent_category';

/** Returns where on the screen a dish was pressed, for analytics. */
export const getDishSource = (taxons: readonly MenuTaxon[], activeTaxonIndex: number | undefined) => {
  const taxon = activeTaxonIndex === undefined ? undefined : taxons[activeTaxonIndex];
  return {
    source: ProductActionSource.flatCatalogue,
    sourceIdentifier: taxon ? String(taxon.id) : NO_CATEGORY,
  };
};

type PageView = {
  readonly source: string | undefined;
  readonly store: Restaurant;
  readonly isCartAvailable: boolean;
};

export const makeMainPageViewedAnalyticEffect = ({source, store, isCartAvailable}: PageView): Effects =>
  track('Main Page Viewed', {
    source,
    retailerVertical: 'restaurant',
    promoBadgeInfo: promoBadgesAnalyticsMapper(store),
    isCartAvailable,
    deliveryWindowEstimateType: store.estimateSource,
    closestDeliveryTimeDisplayed: store.estimateMinutesMin || store.nextDelivery?.estimateMinutesMin || 0,
    closestDeliveryTimeRightBound: store.estimateMinutesMax || store.nextDelivery?.estimateMinutesMax || 0,
  });

export const makeProductsListViewedCategoriesAnalyticsEffect = (
  {taxons, restaurant}: {readonly taxons: readonly MenuTaxon[]; readonly restaurant: Restaurant | undefined},
  {id, fromTaxonPress}: {readonly id: number; readonly fromTaxonPress: boolean},
  isCartAvailable: boolean,
): Effects => {
  const index = taxons.findIndex(taxon => taxon.id === id);
  if (index < 0) return none();
  return track('Category Viewed', {
    categoryId: id,
    source: ECategoryViewedSource.CatalogueIsProductList,
    isAlcohol: false,
    categoryName: taxons[index]?.name,
    position: index + 1,
    isMerge: false,
    retailerVertical: 'restaurant',
    storeId: toNotNanNumberOrZero(restaurant?.id),
    sourceType: fromTaxonPress ? 'chips' : 'scroll',
    isCartAvailable,
  });
};

export const makeCategoryShowedAnalyticsEffect = (categories: readonly {readonly id: number}[]): Effects =>
  track('Category Showed', {categoryAccepted: categories.map(({id}) => ({id})), source: 'catalogue'});

export const makePromoShieldViewed = (link: string | undefined, source: string): Effects =>
  track('Promo Shield Viewed', {link, source});
export const makePromoShieldClicked = (link: string | undefined, source: string): Effects =>
  track('Promo Shield Clicked', {link, source});

const trackDishSeen = ({product}: DishItem, position: number): Effects =>
  track('Product Rendered', {
    sourceIdentifier: product.mainTaxonId === null ? NO_CATEGORY : String(product.mainTaxonId),
    source: ProductActionSource.flatCatalogue,
    position,
    ...makeProductAnalyticParams(product),
  });

const trackBannerSeen = ({banner, index}: BannerItem): Effects =>
  track('Ads Banner Viewed', {
    assetId: banner.id,
    bannerPosition: index + 1,
    impressionId: banner.impId,
    nextPageUrl: banner.clickUrl,
    isVideo: Boolean(banner.vastUrl),
    hasNextPageUrl: Boolean(banner.clickUrl),
    source: MENU_ADS_SOURCE,
  });

/** Reports all dishes and banners that have become visible. */
export const trackRowsSeen = (rows: readonly ViewableRow[]): Effects =>
  rows.flatMap(({item: row, index}) =>
    row.type === 'item'
      ? row.data.items.map(item =>
          item.type === 'product' ? trackDishSeen(item, index ?? -1) : trackBannerSeen(item),
        )
      : [],
  );
