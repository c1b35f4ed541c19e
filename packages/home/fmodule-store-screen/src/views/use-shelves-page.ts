import type {RestaurantsFeedback, ShelvesPage} from '@lmco/fmodule-shelves/views';
import {ERetailerCardType} from '@lmco/smodule-analytics';
import {useCallback, useEffect, useMemo, useRef} from 'react';
import {getCardType} from '../functions';
import type {SeenStores} from '../messages';
import {makeSelectStoreMsg, makeViewableItemsChangedMsg, msgs} from '../messages';
import {restaurantListSelect, restaurantSelect, restaurantsShelfEndReachedWithoutVisit} from '../model/model';
import {useStoreScreenWithStoresContext, useStoreScreenZerp2} from './contexts';
import {useSelectDemandStore} from './screen-operations';

const useRestaurantsFeedback = (): RestaurantsFeedback => {
  const model = useStoreScreenWithStoresContext();
  return useMemo(
    () => ({
      hasVisited: () => {
        const {hasOpenedRestaurantPage, hasOpenedRestaurantListingPage} = model.current.state.data.uxFeedback;
        return hasOpenedRestaurantPage || hasOpenedRestaurantListingPage;
      },
      restaurantSelect: () => model.current.dispatch(restaurantSelect()),
      restaurantListSelect: () => model.current.dispatch(restaurantListSelect()),
      restaurantsShelfEndReachedWithoutVisit: () =>
        model.current.dispatch(restaurantsShelfEndReachedWithoutVisit()),
    }),
    [model],
  );
};

/**
 * In milliseconds. Visible stores are reported with a delay and one shelf at a time, so that scrolling stays
 * smooth.
 */
const REPORT_INTERVAL_MS = 100;

const useReportQueue = (report: (seen: SeenStores) => void) => {
  const queue = useRef<SeenStores[]>([]);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return useCallback(
    (seen: SeenStores) => {
      const reportNext = () => {
        const next = queue.current.shift();
        timer.current = next && setTimeout(reportNext, REPORT_INTERVAL_MS);
        if (next) report(next);
      };
      queue.current.push(seen);
      timer.current ??= setTimeout(reportNext, REPORT_INTERVAL_MS);
    },
    [report],
  );
};

/** What the shelves need from this screen. It stays the same object, so that they don't re-render. */
export const useShelvesPage = (isOlvaLoyaltyAvailable: boolean): ShelvesPage => {
  const {dispatch} = useStoreScreenZerp2();
  const selectDemandStore = useSelectDemandStore();
  const feedback = useRestaurantsFeedback();
  const reportSeen = useReportQueue(
    useCallback(seen => dispatch(makeViewableItemsChangedMsg(seen)), [dispatch]),
  );
  return useMemo(
    () => ({
      selectStore: choice => {
        const isRestaurant = getCardType({code: choice.shelf.shelfCategory}) === ERetailerCardType.Rte;
        if (isRestaurant) selectDemandStore(choice);
        else dispatch(makeSelectStoreMsg(choice));
      },
      onViewableItemsChanged: (info, shelfCode) => reportSeen({info, shelfCode}),
      openLink: url => dispatch(msgs.linkPressed(url)),
      isOlvaLoyaltyAvailable,
      feedback,
    }),
    [dispatch, selectDemandStore, reportSeen, feedback, isOlvaLoyaltyAvailable],
  );
};
