import {CartService} from '@lmco/cart-service';
import type {StateProvider} from '@lmco/core-runtime';
import {EShippingMethodKind, shallowEqual} from '@lmco/core-utils';
import {getShippingMethodOf} from '@lmco/smodule-chosen-store';
import type {RatingViewData, Restaurant, WorkSchedules} from '@lmco/utils-restaurants';
import type {CatalogueRow, Data, MainCategoriesCatalogue, MainCategory, MenuTaxon, State} from './state';

export type RestaurantScreenWrapperState = {
  /** Whether nothing is known about the restaurant. A screen that already shows something stays. */
  readonly isError: boolean;
  /** Whether it doesn't deliver to the customer's address. */
  readonly isUnavailableAtAddress: boolean;
  readonly isNotFound: boolean;
  readonly storeName: string;
  readonly storeId: number;
  readonly isLoading: boolean;
  readonly isRefreshing: boolean;
  readonly isFlatCatalogue: boolean;
  readonly isShowShareButton: boolean;
  readonly catalogueDepth: number | null;
};

const canBeShared = ({restaurant}: Data): boolean => Boolean(restaurant?.shareLink);

export const selectorRestaurantScreenWrapper = ({type, data}: State): RestaurantScreenWrapperState => ({
  isError: type === 'ERROR' && !data.restaurant,
  isUnavailableAtAddress: data.isUnavailableAtAddress,
  isNotFound: data.isNotFound === true,
  storeName: data.restaurant?.retailer.name ?? '',
  storeId: data.storeId,
  isLoading: type === 'LOADING' || type === 'INIT',
  isRefreshing: type === 'REFRESHING' && !data.restaurant,
  isFlatCatalogue: data.isFlatCatalogue,
  isShowShareButton: canBeShared(data),
  catalogueDepth: data.restaurant?.catalogueDepth ?? null,
});

/** The data for the header, on both of the restaurant's screens. */
export type RestaurantHeadState = {
  /** Contains the cover, the delivery terms, the opening hours and the promo badges. */
  readonly restaurant: Restaurant | undefined;
  readonly storeName: string;
  readonly rating: RatingViewData | null;
  /** Whether there is a rating whose details are still loading. */
  readonly isRatingLoading: boolean;
  /** Whether a press on the rating opens the reviews. */
  readonly isReviewsEnabled: boolean;
  readonly isPaused: boolean;
  /** Whether it has so many orders that it accepts no more for a while. */
  readonly disabledBySurge: boolean;
  /** Where the customer collects the order, or `null` for a delivery. */
  readonly pickupAddress: string | null;
  /** Without the cart service, the delivery terms have their own switcher. */
  readonly isCSShippingMethodSwitcherEnabled: boolean;
  readonly isShowShareButton: boolean;
  readonly isRefreshing: boolean;
  /** For `DeliveryTermsBar`. */
  readonly etaModuleInstanceId: string | null;
  readonly isEtaError: boolean;
};

/** Uses the delivery method that the customer has chosen last, even if the cart hasn't changed to it yet. */
const getStoreAddress = ({restaurant, storeId}: Data, provider: StateProvider): string | null => {
  const method = CartService.isEnabled
    ? CartService.getWantedDeliveryMethod(restaurant?.retailerId ?? '', storeId)?.toLowerCase()
    : getShippingMethodOf(provider, storeId);
  return method === EShippingMethodKind.PICKUP ? (restaurant?.location?.fullAddress ?? null) : null;
};

const selectHead = ({type, data}: State, provider: StateProvider): RestaurantHeadState => {
  const {restaurant} = data;
  return {
    restaurant,
    storeName: restaurant?.retailer.name ?? '',
    rating: data.restaurantRating,
    isRatingLoading: restaurant?.storeRating === undefined && Boolean(restaurant?.rating),
    isReviewsEnabled: data.isReviewsEnabled,
    isPaused: data.isPaused,
    disabledBySurge: restaurant?.deliveryConditions?.isDisabledBySurge ?? false,
    pickupAddress: getStoreAddress(data, provider),
    isCSShippingMethodSwitcherEnabled: data.isCartServiceEnabled,
    isShowShareButton: canBeShared(data),
    isRefreshing: type === 'REFRESHING',
    etaModuleInstanceId: data.etaModuleInstanceId,
    isEtaError: data.isEtaError,
  };
};

export type ProductCatalogueScreenState = RestaurantHeadState & {
  readonly isFlatCatalogue: boolean;
  readonly isSecondLevelCatalogue: boolean;
  /** Its name is the title of the second level. */
  readonly activeCategory: MainCategory | undefined;
  /** Whether the menu couldn't be loaded. The header stays, with a retry button below it. */
  readonly isCatalogueError: boolean;
  readonly taxons: readonly MenuTaxon[];
  readonly activeTaxonId: number;
  readonly initialTaxonIndex: number;
  readonly target: {readonly index: number; readonly count: number} | undefined;
  readonly list: readonly CatalogueRow[];
  readonly isProductCardRedesign: boolean;
  readonly isShowTopBadges: boolean;
};

type ListInput = Pick<Data, 'previousOrders' | 'adsBanners' | 'goalsBanners'> & {
  readonly list: Data['productsCatalogue']['data']['listData'];
  readonly isShowSkeleton: boolean;
};

const TAXONS_ROW: CatalogueRow = {type: 'taxons'};
const SKELETON_ROWS: readonly CatalogueRow[] = [{type: 'taxons-skeleton'}, {type: 'skeleton'}];

/** Returns all rows of the screen's list. */
export const getProductsListData = (input: ListInput): readonly CatalogueRow[] => {
  const {list, previousOrders, adsBanners, isShowSkeleton, goalsBanners} = input;
  if (isShowSkeleton) return SKELETON_ROWS;
  const head: CatalogueRow[] = [TAXONS_ROW, {type: 'goals-banners-carousel', data: goalsBanners}];
  if (previousOrders.shipmentNumber || previousOrders.hasActiveOrders)
    head.push({type: 'previous-orders', data: previousOrders});
  const second = list.findIndex(row => row.type === 'section-header' && row.data.index === 1);
  if (second < 0 || !adsBanners.isReady || !adsBanners.instanceID) return [...head, ...list];
  return [...head, ...list.slice(0, second), {type: 'ads-banners', data: adsBanners}, ...list.slice(second)];
};

type CachedRows = {readonly input: ListInput; readonly rows: readonly CatalogueRow[]};
const cachedRows = new WeakMap<ListInput['list'], CachedRows>();

/** Returns the same list until something in it changes, so that it doesn't re-render. */
const selectRows = ({data}: State): readonly CatalogueRow[] => {
  const {productsCatalogue, previousOrders, adsBanners, goalsBanners} = data;
  const list = productsCatalogue.data.listData;
  const isShowSkeleton = productsCatalogue.type === 'LOADING' && list.length === 0;
  const input = {list, isShowSkeleton, previousOrders, adsBanners, goalsBanners};
  const last = cachedRows.get(list);
  if (last && shallowEqual(last.input, input)) return last.rows;
  const rows = getProductsListData(input);
  cachedRows.set(list, {input, rows});
  return rows;
};

export const selectorProductCatalogueScreen = (
  state: State,
  provider: StateProvider,
): ProductCatalogueScreenState => {
  const {data} = state;
  const {type, data: catalogue} = data.productsCatalogue;
  return {
    ...selectHead(state, provider),
    isFlatCatalogue: data.isFlatCatalogue,
    isSecondLevelCatalogue: catalogue.activeCategory !== undefined,
    activeCategory: catalogue.activeCategory,
    isCatalogueError: type === 'ERROR' && catalogue.listData.length === 0,
    taxons: catalogue.taxons,
    activeTaxonId: catalogue.activeTaxonId,
    initialTaxonIndex: catalogue.initialTaxonIndex,
    target: catalogue.target,
    list: selectRows(state),
    isProductCardRedesign: data.isProductCardRedesign,
    isShowTopBadges: data.isShowTopBadges,
  };
};

export type MainCategoriesCatalogueScreenState = RestaurantHeadState & {
  readonly type: MainCategoriesCatalogue['type'];
  readonly categories: MainCategoriesCatalogue['data']['categories'];
};

export const selectorMainCategoriesCatalogueScreen = (
  state: State,
  provider: StateProvider,
): MainCategoriesCatalogueScreenState => {
  const {type, data} = state.data.mainCategoriesCatalogue;
  return {...selectHead(state, provider), type, categories: data.categories};
};

export type RestaurantCategorySelectState = {
  readonly taxons: readonly MenuTaxon[];
  readonly activeTaxonId: number;
};

export const selectorRestaurantCategorySelectModal = ({data}: State): RestaurantCategorySelectState => {
  const {taxons, activeTaxonId} = data.productsCatalogue.data;
  return {taxons, activeTaxonId};
};

export type RestaurantLegalInfoState = {
  readonly name: string;
  readonly workSchedules: WorkSchedules | undefined;
  readonly legalInfo: Restaurant['legalInfo'];
};

export const selectorRestaurantLegalInfoModal = ({data: {restaurant}}: State): RestaurantLegalInfoState => ({
  name: restaurant?.retailer.name ?? '',
  workSchedules: restaurant?.workSchedules,
  legalInfo: restaurant?.legalInfo,
});
