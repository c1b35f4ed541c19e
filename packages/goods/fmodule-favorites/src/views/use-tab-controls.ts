import type {FavoritesTab} from '@lmco/smodule-favorites';
import {useMemo} from 'react';
import type {Msg} from '../messages';
import {makeMsgForTab, msgs, tabMsgs} from '../messages';

export type TabControls = ReturnType<typeof useTabControls>;

/** Handlers for the rows of a list. They are memoized, so that a change re-renders only one row. */
export const useTabControls = (dispatch: (message: Msg) => void, tab: FavoritesTab) =>
  useMemo(() => {
    const onItem =
      (msg: (id: string) => Parameters<typeof makeMsgForTab>[1]) =>
      (id: string): void =>
        dispatch(makeMsgForTab(tab, msg(id)));
    return {
      onLayoutEffectHandler: (uniqId: string) => dispatch(msgs.ITEM_VIEWED(uniqId)),
      onOtherStoresPress: onItem(tabMsgs.OPEN_OTHER_STORES),
      onSimilarProductsPress: onItem(tabMsgs.OPEN_SIMILAR),
      onAddOnePress: onItem(tabMsgs.ADD_ONE_TO_CART),
      onRemoveOnePress: onItem(tabMsgs.REMOVE_ONE_FROM_CART),
      onCardPress: onItem(tabMsgs.OPEN_PRODUCT),
      onControllerPress: onItem(tabMsgs.TOGGLE_LIKE),
      onRemovePress: onItem(tabMsgs.REMOVE_ITEM),
      fetchMore: () => dispatch(makeMsgForTab(tab, tabMsgs.FETCH_MORE())),
    };
  }, [dispatch, tab]);
