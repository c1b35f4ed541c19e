import type {ProductListEntity} from '@lmco/smodule-product-list-paginator';
import {useMemo} from 'react';
import type {Msg} from '../messages';
import {adsProductSelectionMsgs as msgs} from '../messages';

type Dispatch = (message: Msg) => void;
type PressedProduct = {readonly id: string};
type VisibleRows = {readonly viewableItems: readonly {readonly item: readonly ProductListEntity[]}[]};

const makeControls = (dispatch: Dispatch) => ({
  onRefresh: () => dispatch(msgs.refresh()),
  onRenew: () => dispatch(msgs.renew()),
  fetchMore: () => dispatch(msgs.loadMore()),
  onNavigateToSearch: () => dispatch(msgs.navigateToSearch()),
  onNavigateToRetailer: () => dispatch(msgs.navigateToRetailer()),
  onFiltersReset: () => dispatch(msgs.restartProductListAndSetFetchParams({filter: {}})),
  onSortPress: () => dispatch(msgs.sortPressed()),
  onPlusPressHandler: ({id}: PressedProduct) => dispatch(msgs.onPlusPress({productId: id})),
  onMinusPressHandler: ({id}: PressedProduct) => dispatch(msgs.onMinusPress({productId: id})),
  onPressCardHandler: (product: Pick<ProductListEntity, 'id'>) => dispatch(msgs.onCardPress({product})),
  onToggleFavoritesHandle: ({id}: PressedProduct) => dispatch(msgs.toggleFavorites({productId: id})),
  onOpenCustomInput: ({id}: PressedProduct) => dispatch(msgs.onOpenCustomInput({productId: id})),
  onViewableItemsUpdateHandler: ({viewableItems}: VisibleRows) =>
    dispatch(msgs.onViewableItemUpdate({viewableItems})),
  onImageLoadError: () => dispatch(msgs.monitorError('FetchImageError')),
  goBackPress: () => dispatch(msgs.goBack()),
  onProductSelectionViewed: () => dispatch(msgs.productSelectionViewed()),
});

const makeHeaderControls = (dispatch: Dispatch) => ({
  onMetadataRefresh: () => dispatch(msgs.metadataRefresh()),
  onPromotionPressed: () => dispatch(msgs.promotionPressed()),
  onCheckIsPromocodeAppied: () => dispatch(msgs.checkIsPromocodeAppied(undefined)),
  onAgreementLinkPressed: () => dispatch(msgs.agreementLinkPressed()),
  onAdsMarkerPress: () => dispatch(msgs.adsMarkerPress()),
});

export type Controls = ReturnType<typeof makeControls>;
export type HeaderControls = ReturnType<typeof makeHeaderControls>;

/** Returns the handlers for the list and the bar above it. They are the same object on each render. */
export const useControls = (dispatch: Dispatch): Controls =>
  useMemo(() => makeControls(dispatch), [dispatch]);

/** Returns the handlers for the header above the products. They are the same object on each render. */
export const useHeaderControls = (dispatch: Dispatch): HeaderControls =>
  useMemo(() => makeHeaderControls(dispatch), [dispatch]);
