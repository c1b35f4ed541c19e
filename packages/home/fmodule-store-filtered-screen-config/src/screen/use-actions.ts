import type {PresentedStore} from '@lmco/fmodule-store-filtered-screen';
import {useMemo} from 'react';
import type {Msg} from './messages';
import {msgs} from './messages';

export const useActions = (dispatch: (message: Msg) => void) =>
  useMemo(
    () => ({
      handleReloadOnError: () => dispatch(msgs.reloadOnError()),
      handleNavigateGoBack: () => dispatch(msgs.goBack()),
      handleNavigationToMultiretailerSearch: () => dispatch(msgs.navigateToMultiRetailerSearch()),
      handleChangeAddressPress: () => dispatch(msgs.changeAddressPressed()),
      handleLoadMoreRetailerList: () => dispatch(msgs.loadMoreRetailerList()),
      handleTrackShopRender: (store: PresentedStore, index: number) =>
        dispatch(msgs.trackShopRenderedMsg({store, index})),
      handleRefresh: () => dispatch(msgs.handleRefreshRetailerList()),
      handleRenew: () => dispatch(msgs.renewRetailerList()),
      handleSelectStoreWithAdultCheck: (store: PresentedStore) =>
        dispatch(msgs.selectStoreWithAdultCheck(store)),
      handleResetAllFilters: () => dispatch(msgs.resetAllFilters()),
      handleAdsVisibilityChanged: (isVisible: boolean) =>
        dispatch(msgs.adsModuleVisibilityChanged(isVisible)),
    }),
    [dispatch],
  );
