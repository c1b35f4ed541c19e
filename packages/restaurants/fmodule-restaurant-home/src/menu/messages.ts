import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {AdsLoaded} from '@lmco/fmodule-ads';
import type {PageGoals} from '@lmco/fmodule-goals';
import type {BadgesUpdate} from '@lmco/smodule-badges';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {OrderWidget} from '@lmco/smodule-order-widgets';
import type {Product} from '@lmco/smodule-products';
import type {CatalogueAnswer, TaxonToOpen} from '@lmco/smodule-taxons';
import type {MeasuredNames} from './effects';
import type {
  MainCategoriesAnswer,
  MenuAnswer,
  MenuExtra,
  RestaurantAnswer,
  RestaurantRequest,
  RestaurantsAnswer,
} from './requests';
import type {CatalogueRow, MenuBanner} from './state';

/** A press on a card, and the section that was highlighted at that time. */
export type ProductPress = {readonly product: Product; readonly activeTaxonIndex?: number | undefined};

/** A visible row, as the list reports it. */
export type ViewableRow = {
  readonly item: CatalogueRow;
  readonly isViewable: boolean;
  readonly index?: number | null | undefined;
};

export const msgs = m.messages({
  // The screen with its header and its bottom sheets.
  homeScreenGoBack: m.payload('void'),
  goBack: m.payload('void'),
  shareButtonPressed: m.payload('void'),
  searchButtonPressed: m.payload('void'),
  infoButtonPressed: m.payload('void'),
  navigateToReviewsList: m.payload('void'),
  changePickupAddress: m.payload('void'),
  promoBannerPressed: m.payload<{readonly title: string; readonly text?: string | undefined}>(),
  promoShieldViewed: m.payload<{readonly link?: string | undefined}>(),
  promoShieldPressed: m.payload<{readonly link?: string | undefined}>(),
  /** `true` when the customer opens the screen, `false` when they leave it for another one. */
  isFocusedProductCatalogue: m.payload<boolean>(),

  /** A link continues to the catalogue, or to one of its categories. */
  linkFollowed: m.payload<{readonly requestedCategory?: number | undefined}>(),
  categoriesLoaded: m.payload<CatalogueAnswer>(),
  categoryEntered: m.payload<{readonly extra: TaxonToOpen}>(),

  // The menu.
  productsCatalogueRefresh: m.payload('void'),
  mainCategoriesCatalogueRefresh: m.payload('void'),
  /** The button of a menu that is empty or couldn't be loaded. */
  productsEmptyListButtonPressed: m.payload('void'),
  mainCategoryPressed: m.payload<{readonly id: number}>(),
  /** Contains the section that is highlighted. */
  productsTaxonMenuPressed: m.payload<{readonly activeTaxonIndex: number}>(),
  productsTaxonPressed: m.payload<{readonly index: number}>(),
  resetInitialTaxonIndex: m.payload('void'),

  // Cards.
  addToCart: m.payload<ProductPress>(),
  setCount: m.payload<ProductPress & {readonly count: number}>(),
  removeFromCart: m.payload<ProductPress>(),
  likeProduct: m.payload<Product>(),
  productCardPress: m.payload<ProductPress>(),
  adsBannerCardPressed: m.payload<MenuBanner>(),
  adsBannerMarkerPressed: m.payload<MenuBanner>(),

  // Analytics.
  productsListViewableCategoriesAnalytic: m.payload<{
    readonly id: number;
    readonly fromTaxonPress: boolean;
  }>(),
  productsListViewableItemsChanged: m.payload<readonly ViewableRow[]>(),

  // Responses, and messages from other modules.
  /** The screen is drawn, so everything that isn't visible yet can start loading. */
  pageRendered: m.payload<unknown>(),
  restaurantLoaded: m.payload<HttpAnswer<RestaurantAnswer, RestaurantRequest>>(),
  mainCategoriesLoaded: m.payload<HttpAnswer<MainCategoriesAnswer, number>>(),
  menuLoaded: m.payload<HttpAnswer<MenuAnswer, MenuExtra>>(),
  namesMeasured: m.payload<MeasuredNames>(),
  cartLoaded: m.payload('void'),
  badgesModuleSpawned: m.payload<SpawnAnswer>(),
  badgesLoaded: m.payload<BadgesUpdate>(),
  termsModuleSpawned: m.payload<SpawnAnswer>(),
  adsModuleSpawned: m.payload<SpawnAnswer>(),
  adsLoaded: m.payload<AdsLoaded>(),
  goalsLoaded: m.payload<PageGoals>(),
  activeOrdersChanged: m.payload<readonly OrderWidget[]>(),
  appStateChanged: m.payload<AppStateChange>(),
  chosenStoreChanged: m.payload<unknown>(),
  shipAddressChanged: m.payload<ShipAddress | null>(),
  /** The stores of this restaurant that deliver to the customer's address. */
  restaurantsAtAddressLoaded: m.payload<HttpAnswer<RestaurantsAnswer, ShipAddress>>(),
});
export type Msg = MessageOf<typeof msgs>;

export const homeScreenGoBackMsg = msgs.homeScreenGoBack;
export const goBackMsg = msgs.goBack;
export const shareButtonPressedMsg = msgs.shareButtonPressed;
export const searchButtonPressedMsg = msgs.searchButtonPressed;
export const infoButtonPressedMsg = msgs.infoButtonPressed;
export const navigateToReviewsListMsg = msgs.navigateToReviewsList;
export const makeChangePickupAddressMsg = msgs.changePickupAddress;
export const makePromoBannerPressedMsg = msgs.promoBannerPressed;
export const makePromoShieldViewedMsg = msgs.promoShieldViewed;
export const makePromoShieldPressedMsg = msgs.promoShieldPressed;
export const isFocusedProductCatalogueMsg = msgs.isFocusedProductCatalogue;

export const productsCatalogueRefreshMsg = msgs.productsCatalogueRefresh;
export const mainCategoriesCatalogueRefreshMsg = msgs.mainCategoriesCatalogueRefresh;
export const productsEmptyListButtonPressedMsg = msgs.productsEmptyListButtonPressed;
export const makeMainCategoryPressedMsg = msgs.mainCategoryPressed;
export const makeProductsTaxonMenuPressedMsg = msgs.productsTaxonMenuPressed;
export const makeProductsTaxonPressedMsg = msgs.productsTaxonPressed;
export const resetInitialTaxonIndexMsg = msgs.resetInitialTaxonIndex;

export const makeAddToCartMsg = (product: Product, activeTaxonIndex?: number) =>
  msgs.addToCart({product, activeTaxonIndex});
export const makeSetCountMsg = (product: Product, count: number, activeTaxonIndex?: number) =>
  msgs.setCount({product, count, activeTaxonIndex});
export const makeRemoveFromCartMsg = (product: Product) => msgs.removeFromCart({product});
export const makeLikeProductMsg = msgs.likeProduct;
export const makeProductCardPressMsg = (product: Product, activeTaxonIndex?: number) =>
  msgs.productCardPress({product, activeTaxonIndex});
export const makeAdsBannerCardPressedMsg = msgs.adsBannerCardPressed;
export const makeAdsBannerMarkerPressedMsg = msgs.adsBannerMarkerPressed;

export const makeProductsListViewableCategoriesAnalyticMsg = msgs.productsListViewableCategoriesAnalytic;
export const makeProductsListViewableItemsChangedMsg = msgs.productsListViewableItemsChanged;
