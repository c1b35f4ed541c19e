import {CartService} from '@lmco/cart-service';
import type {StateProvider} from '@lmco/core-runtime';
import {EShippingMethodKind, shallowEqual} from '@lmco/core-utils';
import {getShippingMethodOf} from '@lmco/smodule-chosen-store';
import type {RatingViewData, Restaurant, WorkSchedules} from '@lmco/utils-restaurants';
import type {CatalogueRow, Data, MainCategoriesCatalogue, MainCategory, MenuTaxon, State} from './state';

export type RestaurantScreenWrapperState = {
  /** Nothing is known of the restaurant: a page that shows something stays. */
  readonly isError: boolean;
  /** It doesn't deliver to the customer's address. */
  readonly isNotHere: boolean;
  readonly isGone: boolean;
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
  isNotHere: data.isNotHere,
  isGone: data.isGone === true,
  storeName: data.restaurant?.retailer.name ?? '',
  storeId: data.storeId,
  isLoading: type === 'LOADING' || type === 'INIT',
  isRefreshing: type === 'REFRESHING' && !data.restaurant,
  isFlatCatalogue: data.isFlatCatalogue,
  isShowShareButton: canBeShared(data),
  catalogueDepth: data.restaurant?.catalogueDepth ?? null,
});

/** What the head of the page shows, on both of its screens. */
export type RestaurantHeadState = {
  /** Its cover, terms, hours and promo badges. */
  readonly restaurant: Restaurant | undefined;
  readonly storeName: string;
  readonly rating: RatingViewData | null;
  /** The opener knew of a rating, but not all that its line says. */
  readonly isRatingAwaited: boolean;
  /** A press on the rating opens the reviews. */
  readonly isReviewsEnabled: boolean;
  readonly isPaused: boolean;
  /** So many orders that it takes none for a while. */
  readonly disabledBySurge: boolean;
  /** Where the customer collects the order; null when it is brought. */
  readonly pickupAddress: string | null;
  /** Without the cart service the terms of delivery have a switcher of their own. */
  readonly isCSShippingMethodSwitcherEnabled: boolean;
  readonly isShowShareButton: boolean;
  readonly isRefreshing: boolean;
  /** For `DeliveryTermsBar`. */
  readonly etaModuleInstanceId: string | null;
  readonly isEtaError: boolean;
};

/** As the customer wants it by now, also before the cart has followed. */
const getStoreAddress = ({restaurant, storeId}: Data, provider: StateProvider): string | null => {
  const method = CartService.isEnabled
    ? CartService.getWantedWay(restaurant?.retailerId ?? '', storeId)?.toLowerCase()
    : getShippingMethodOf(provider, storeId);
  return method === EShippingMethodKind.PICKUP ? (restaurant?.location?.fullAddress ?? null) : null;
};

const selectHead = ({type, data}: State, provider: StateProvider): RestaurantHeadState => {
  const {restaurant} = data;
  return {
    restaurant,
    storeName: restaurant?.retailer.name ?? '',
    rating: data.restaurantRating,
    isRatingAwaited: restaurant?.storeRating === undefined && Boolean(restaurant?.rating),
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
  /** The title of the second level. */
  readonly activeCategory: MainCategory | undefined;
  /** The menu didn't come: the head stays, with a way to ask again below it. */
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

const TAXONS: CatalogueRow = {type: 'taxons'};
const SKELETON: readonly CatalogueRow[] = [{type: 'taxons-skeleton'}, {type: 'skeleton'}];

/** The whole list of the page. */
export const getProductsListData = (input: ListInput): readonly CatalogueRow[] => {
  const {list, previousOrders, adsBanners, isShowSkeleton, goalsBanners} = input;
  if (isShowSkeleton) return SKELETON;
  const head: CatalogueRow[] = [TAXONS, {type: 'goals-banners-carousel', data: goalsBanners}];
  if (previousOrders.shipmentNumber || previousOrders.hasActiveOrders)
    head.push({type: 'previous-orders', data: previousOrders});
  const second = list.findIndex(row => row.type === 'section-header' && row.data.index === 1);
  if (second < 0 || !adsBanners.isReady || !adsBanners.instanceID) return [...head, ...list];
  return [...head, ...list.slice(0, second), {type: 'ads-banners', data: adsBanners}, ...list.slice(second)];
};

type Known = {readonly input: ListInput; readonly rows: readonly CatalogueRow[]};
const known = new WeakMap<ListInput['list'], Known>();

/** The same list as long as nothing in it has changed: it isn't drawn anew then. */
const selectList = ({data}: State): readonly CatalogueRow[] => {
  const {productsCatalogue, previousOrders, adsBanners, goalsBanners} = data;
  const list = productsCatalogue.data.listData;
  const isShowSkeleton = productsCatalogue.type === 'LOADING' && list.length === 0;
  const input = {list, isShowSkeleton, previousOrders, adsBanners, goalsBanners};
  const last = known.get(list);
  if (last && shallowEqual(last.input, input)) return last.rows;
  const rows = getProductsListData(input);
  known.set(list, {input, rows});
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
    list: selectList(state),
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
