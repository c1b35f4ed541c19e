/*
 * Builds the object through which the shelves report to the store page. Most calls become messages
 * at once, while the choice of a store on a restaurant shelf first passes through the delay of
 * `useSelectDemandStore`. State that changes often is read through a ref, so that it doesn't force
 * a new object.
 */
import type {RestaurantsFeedback, ShelvesPage} from '@lmco/fmodule-shelves/views';
import {ERetailerCardType} from '@lmco/smodule-analytics';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {useMemo} from 'react';
import {getCardType} from '../functions';
import {makeSelectStoreMsg, makeViewableItemsChangedMsg, msgs} from '../messages';
import {restaurantListSelect, restaurantSelect, restaurantsShelfEndReachedWithoutVisit} from '../model/model';
import {useStoreScreenWithStoresContext, useStoreScreenZerp2} from './contexts';
import {useSelectDemandStore} from './screen-operations';

const useFeedback = (): RestaurantsFeedback => {
  const {state, dispatch} = useStoreScreenWithStoresContext();
  const latest = useAutoUpdatedRef({uxFeedback: state.data.uxFeedback, dispatch});
  return useMemo(
    () => ({
      hasVisited: () => {
        // Read at the moment of the call. Taken out of the state outside this function, the flags
        // would stay as they were when the object was made, and later visits would go unnoticed.
        const {hasOpenedRestaurantPage, hasOpenedRestaurantListingPage} = latest.current.uxFeedback;
        return hasOpenedRestaurantPage || hasOpenedRestaurantListingPage;
      },
      restaurantSelect: () => latest.current.dispatch(restaurantSelect()),
      restaurantListSelect: () => latest.current.dispatch(restaurantListSelect()),
      restaurantsShelfEndReachedWithoutVisit: () =>
        latest.current.dispatch(restaurantsShelfEndReachedWithoutVisit()),
    }),
    [latest],
  );
};

/** What the shelves ask of this page. It stays the same, so that no shelf is drawn again for it. */
export const useShelvesPage = (isOlvaLoyaltyAvailable: boolean): ShelvesPage => {
  const {dispatch} = useStoreScreenZerp2();
  const selectDemandStore = useSelectDemandStore();
  const feedback = useFeedback();
  return useMemo(
    () => ({
      selectStore: choice => {
        // The category of the shelf decides, not the store itself. A shelf of type `Rte` waits for
        // the last of several quick presses, any other shelf dispatches immediately.
        const isRestaurant = getCardType({code: choice.shelf.shelfCategory}) === ERetailerCardType.Rte;
        if (isRestaurant) selectDemandStore(choice);
        else dispatch(makeSelectStoreMsg(choice));
      },
      onViewableItemsChanged: (info, shelfCode) => dispatch(makeViewableItemsChangedMsg({info, shelfCode})),
      openLink: url => dispatch(msgs.linkPressed(url)),
      isOlvaLoyaltyAvailable,
      feedback,
    }),
    [dispatch, selectDemandStore, feedback, isOlvaLoyaltyAvailable],
  );
};
