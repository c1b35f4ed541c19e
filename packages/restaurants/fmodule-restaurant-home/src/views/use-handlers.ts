import {EProductSourceType, ProductActionSource} from '@lmco/smodule-analytics';
import {openCustomInput} from '@lmco/smodule-product-custom-input';
import type {Product} from '@lmco/smodule-products';
import {useMemo, useRef} from 'react';
import type {Msg} from '../menu/messages';
import * as m from '../menu/messages';
import type {MenuBanner, MenuTaxon} from '../menu/state';
import type {ProductsListActions} from './menu/actions-context';
import type {PromoBanner} from './menu/list-context';

type Dispatch = (message: Msg) => void;

/** Handlers of the header, which is the same for menus with two levels. */
export const useHeadHandlers = (dispatch: Dispatch) =>
  useMemo(
    () => ({
      handleGoBack: () => dispatch(m.homeScreenGoBackMsg()),
      handleShareButtonPress: () => dispatch(m.shareButtonPressedMsg()),
      handleSearchButtonPress: () => dispatch(m.searchButtonPressedMsg()),
      handleInfoButtonPress: () => dispatch(m.infoButtonPressedMsg()),
      handleRatingPress: () => dispatch(m.navigateToReviewsListMsg()),
      handleAddressPress: () => dispatch(m.makeChangePickupAddressMsg()),
      handlePromoBannerPress: ({title, description: text, link}: PromoBanner) => {
        dispatch(m.makePromoShieldPressedMsg({link}));
        dispatch(m.makePromoBannerPressedMsg({title, text}));
      },
      handlePromoShieldViewed: ({link}: PromoBanner) => dispatch(m.makePromoShieldViewedMsg({link})),
    }),
    [dispatch],
  );

type Menu = {
  readonly dispatch: Dispatch;
  readonly instanceID: string;
  /** The highlighted section. The cards add it to what they report. */
  readonly active: number;
};

/**
 * All handlers of the menu's screen. They stay the same objects, because new ones would re-render every card.
 */
export const useMenuHandlers = ({dispatch, instanceID, active}: Menu) => {
  const now = useRef(active);
  now.current = active;
  return useMemo(() => {
    const handleCardPress = (product: Product) => dispatch(m.makeProductCardPressMsg(product, now.current));
    const handleAddToCart = (product: Product) => dispatch(m.makeAddToCartMsg(product, now.current));
    const handleRemoveFromCart = (product: Product) => dispatch(m.makeRemoveFromCartMsg(product));
    const handleLikeProduct = (product: Product) => dispatch(m.makeLikeProductMsg(product));
    /** The bottom sheet where the customer enters the number sends the message. */
    const handleSetCount = (product: Product) =>
      openCustomInput(
        product,
        {source: ProductActionSource.flatCatalogue, sourceType: EProductSourceType.Listing},
        {
          invoker: {moduleId: instanceID, resultMsg: m.msgs.setCount.type},
          extra: {activeTaxonIndex: now.current},
        },
      );
    const handleAdsBannerPress = (banner: MenuBanner) => dispatch(m.makeAdsBannerCardPressedMsg(banner));
    const handleAdsBannerMarkerPress = (banner: MenuBanner) =>
      dispatch(m.makeAdsBannerMarkerPressedMsg(banner));
    const cards: ProductsListActions = {
      onCardPress: handleCardPress,
      onPlusPress: handleAddToCart,
      onMinusPress: handleRemoveFromCart,
      onSetCount: handleSetCount,
      onLikePress: handleLikeProduct,
      onBannerPress: handleAdsBannerPress,
      onBannerMarkerPress: handleAdsBannerMarkerPress,
    };
    return {
      cards,
      handleIsFocused: (isFocused: boolean) => dispatch(m.isFocusedProductCatalogueMsg(isFocused)),
      handleRefresh: () => dispatch(m.productsCatalogueRefreshMsg()),
      handleEmptyDishesListPress: () => dispatch(m.productsEmptyListButtonPressedMsg()),
      handleTaxonMenuPress: () =>
        dispatch(m.makeProductsTaxonMenuPressedMsg({activeTaxonIndex: now.current})),
      handleResetInitialTaxonIndex: () => dispatch(m.resetInitialTaxonIndexMsg()),
      handleProductsListViewableCategoriesAnalytic: ({id}: Pick<MenuTaxon, 'id'>, fromTaxonPress: boolean) =>
        dispatch(m.makeProductsListViewableCategoriesAnalyticMsg({id, fromTaxonPress})),
      handleViewableItemsChanged: (rows: readonly m.ViewableRow[]) =>
        dispatch(m.makeProductsListViewableItemsChangedMsg(rows)),
    };
  }, [dispatch, instanceID]);
};
