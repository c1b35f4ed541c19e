import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ListEmpty, NativeRefreshControl} from '@lmco/dsgn-sstm/views';
import {StandaloneAdsModule} from '@lmco/fmodule-ads/views';
import {BusinessLunchEntrypoint} from '@lmco/fmodule-business-lunch/views';
import {GoalsBannersCarousel} from '@lmco/fmodule-goals/views';
import {RestaurantsListRepeatOrderBlock} from '@lmco/fmodule-order-repeat/views';
import {OrderedShelf, OrderedShelfSkeleton} from '@lmco/fmodule-restaurants-ordered-list/views';
import {RestaurantsSelectionsShelve} from '@lmco/fmodule-restaurants-selection/views';
import {NothingFoundComponent, RedesignHeader} from '@lmco/fmodule-store-filtered-screen/views';
import {EGoalsSources} from '@lmco/smodule-analytics';
import {CartPortal, useCartSheetHeightReaction} from '@lmco/smodule-cart-bottom-sheet/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {FoodAtTheStadiumBanner} from '@lmco/smodule-stadiums/views';
import {isEmptyError, isFetchingMore, isRefreshing} from '@lmco/utils-paginator';
import type {Restaurant, RestaurantsSelectionTile} from '@lmco/utils-restaurants';
import {useAutoUpdatedRef, useFocusedEffect, useLoadMore} from '@lmco/utils-views/views';
import {useCallback, useEffect, useMemo, useState} from 'react';
import {FlatList, View, type ViewabilityConfig} from 'react-native';
import {filterMsgs, getFiltersSummary} from '../../filters';
import {FiltersRestorer} from '../../filters/views/filters-restorer';
import {FiltersTop} from '../../filters/views/filters-top';
import {FoundRestaurantsInfo} from '../../filters/views/found-restaurants-info';
import type {Msg} from '../messages';
import {goBackMsg, loadMoreMsg, makeChangedFocusStateMsg, msgs, refreshMsg, restartMsg} from '../messages';
import type {CardRow, ListRow as Row, RowKey, ViewabilityChange} from '../rows';
import {buildRestaurantsListData, getNotRenderedShops, SectionRestaurantsListType} from '../rows';
import type {ListScreenState} from '../selectors';
import {getBuildRestaurantsListDataConfig, getFirstPageMeta, isRestartingList} from '../selectors';
import {ERestaurantsSelections} from '../state';
import {t} from '../texts';
import {RestaurantsListFooterComponent} from './list-footer';
import {ListRow, SkeletonRows} from './list-row';
import {HighDemandSurge, RestaurantError, RestaurantsLoadingErrorComponent} from './notices';
import {ReferralBanner} from './referral-banner';
import {FoundRestaurantsInfoSkeleton} from './skeletons';

const VIEWABILITY_CONFIG: ViewabilityConfig = {itemVisiblePercentThreshold: 50, minimumViewTime: 250};
const PICTURE_SIZE = 120;
/** Side padding of the cards below the header. */
const SIDE_PADDING = 16;
const GOALS_FLAGS = {source: EGoalsSources.RteMainMain};
const ADS = {placement: 'BANNERS_RESTAURANTS_LIST'} as const;
/** Number of restaurants above the ads, which load late and must not move what the customer is looking at. */
const RESTAURANTS_BEFORE_ADS = 4;

/**
 * These rows wait for the first restaurants, which decide whether `orderedList` gets a place. Otherwise the
 * rows below it would move.
 */
const ROWS_SHOWN_WITH_RESTAURANTS: readonly Row[] = ['orderedList', 'foundRestaurantInfo', 'businessLunch'];

const keyOf = (row: Row): string => (typeof row === 'string' ? row : row.data.id);

const useHandlers = (dispatch: (message: Msg) => void) =>
  useMemo(
    () => ({
      goBack: () => dispatch(goBackMsg),
      changeAddress: () => dispatch(msgs.addressPressed()),
      open: (restaurant: Restaurant) => dispatch(msgs.RESTAURANTS_LIST_CARD_PRESS(restaurant)),
      openDish: (restaurant: Restaurant, dishId: string | number) =>
        dispatch(msgs.dishPressed({restaurant, dishId})),
      openSelection: (selection: RestaurantsSelectionTile) => dispatch(msgs.selectionPressed(selection)),
      openAdvertiser: (link: string) => dispatch(msgs.advertisingPressed(link)),
      resetFilters: () => dispatch(filterMsgs.RESET_ALL_FILTERS()),
      retry: () => dispatch(restartMsg),
      refresh: () => dispatch(refreshMsg),
      loadMore: () => dispatch(loadMoreMsg),
      saveHintShown: () => dispatch(msgs.carouselHintPlayed()),
      suggestRestaurant: () => dispatch(msgs.referralPressed()),
    }),
    [dispatch],
  );

/** Reports each restaurant that becomes visible. */
const useReportSeenRestaurants = (
  seenIds: readonly string[],
  rowsBefore: number,
  dispatch: (message: Msg) => void,
) => {
  const latest = useAutoUpdatedRef({seenIds, rowsBefore});
  return useCallback(
    (change: ViewabilityChange<Row>) => {
      const {notRenderedShops} = getNotRenderedShops(
        change,
        latest.current.seenIds,
        latest.current.rowsBefore,
      );
      if (notRenderedShops.length > 0) dispatch(msgs.restaurantsSeen(notRenderedShops));
    },
    [latest, dispatch],
  );
};

type Props = BoundScreenProps<ListScreenState, Msg>;

/** Restaurants that deliver to the address, the nearest first. */
export const RestaurantsList = ({state: shown, dispatch, route, navigation}: Props) => {
  const {state, restaurants} = shown;
  const {data} = state;
  const {styles} = useStyles(stylesheet);
  const cartHeight = useCartSheetHeightReaction();
  const testID = route.name;
  const handlers = useHandlers(dispatch);
  const loadMore = useLoadMore(handlers.loadMore, isRefreshing(data.restaurants));
  useFocusedEffect(() => {
    dispatch(makeChangedFocusStateMsg(true));
    return () => dispatch(makeChangedFocusStateMsg(false));
  }, [dispatch]);
  useEffect(
    () => navigation.addListener('beforeRemove', () => dispatch(msgs.left())),
    [navigation, dispatch],
  );

  const isLoadingFirstPage = isRestartingList(data);
  const isFailed = isEmptyError(data.restaurants);
  const areFiltersLoaded = data.restaurantLabels.length > 0;
  const [hasFirstResponse, setHasFirstResponse] = useState(!isLoadingFirstPage);
  if (!isLoadingFirstPage && !hasFirstResponse) setHasFirstResponse(true);
  const {hasFiltered} = useMemo(() => getFiltersSummary(data.listFilters), [data.listFilters]);
  const rows = useMemo(() => {
    const cards = restaurants.map(
      (item): CardRow => ({type: SectionRestaurantsListType.RESTAURANTS, data: item}),
    );
    const all = buildRestaurantsListData(cards, getBuildRestaurantsListDataConfig(state));
    // Without the shelves, the retry button is easy to find.
    if (isFailed) return all.filter(row => row === 'fastFilters');
    const known = hasFirstResponse ? all : all.filter(row => !ROWS_SHOWN_WITH_RESTAURANTS.includes(row));
    return isLoadingFirstPage && all.length > 0 ? [...known, 'waiting' as const] : known;
  }, [restaurants, state, isFailed, isLoadingFirstPage, hasFirstResponse]);
  const rowsBefore = rows.length - restaurants.length - (rows.at(-1) === 'referralBanner' ? 1 : 0);
  const reportSeenRestaurants = useReportSeenRestaurants(data.seenIds, rowsBefore, dispatch);
  const firstId = restaurants[0]?.id;
  // The first row of dishes demonstrates that it can be swiped, as soon as it is visible.
  const hintedId = data.shouldPlayCarouselOnboarding && data.seenIds[0] === firstId ? firstId : undefined;
  const lastId = restaurants.at(-1)?.id;
  const beforeAdsId =
    restaurants.length > RESTAURANTS_BEFORE_ADS ? restaurants[RESTAURANTS_BEFORE_ADS - 1]?.id : undefined;
  const isLoadingNextPage = isFetchingMore(data.restaurants) || data.willRetryNextPage;

  // Its place is reserved only for customers who have ordered from a restaurant before.
  const hasOrdered = useMemo(() => restaurants.some(({latestOrder}) => latestOrder), [restaurants]);

  // An empty list has its own message instead of the number.
  const isCountShown = !isFailed && (isLoadingFirstPage || restaurants.length > 0);
  // Without filters, the lunches are between the number and the restaurants.
  const isCountAttachedToList = isCountShown && hasFiltered;

  const renderOtherRow = (key: RowKey | 'referralBanner') => {
    switch (key) {
      case 'fastFilters':
        // If the first page has failed, there are no filters to choose from.
        return (
          <View style={styles.filters}>
            {areFiltersLoaded || isLoadingFirstPage ? (
              <FiltersTop
                filters={data.markedListFilters}
                isLoading={!areFiltersLoaded}
                dispatch={dispatch}
              />
            ) : null}
          </View>
        );
      case 'disabledBySurgeNotification':
        return <HighDemandSurge />;
      case 'barsBanner':
        return <FoodAtTheStadiumBanner place="restaurants" style={styles.banner} />;
      case 'restaurantsSelectionList': {
        const {type, data: selections} = data.restaurantsSelectionList;
        return (
          <RestaurantsSelectionsShelve
            selections={selections}
            isLoading={type === ERestaurantsSelections.LOADING}
            onItemPress={handlers.openSelection}
            onAdsPress={handlers.openAdvertiser}
          />
        );
      }
      case 'goalsBannersCarousel':
        return <GoalsBannersCarousel flags={GOALS_FLAGS} theme={styles.goals} />;
      case 'orderedList': {
        const {instanceId} = data.orderedListShelf.data;
        if (instanceId !== undefined)
          return <OrderedShelf instanceID={instanceId} showsSkeleton={hasOrdered} />;
        return hasOrdered ? <OrderedShelfSkeleton /> : null;
      }
      case 'businessLunch':
        return <BusinessLunchEntrypoint instanceID={data.comboLunchInstanceId} size="small" />;
      case 'foundRestaurantInfo':
        return isCountShown ? (
          <View style={[styles.found, isCountAttachedToList ? styles.joined : styles.apart]}>
            {isLoadingFirstPage ? (
              <FoundRestaurantsInfoSkeleton />
            ) : (
              <FoundRestaurantsInfo
                foundAmount={getFirstPageMeta(state).totalCount}
                onClearFilters={hasFiltered ? handlers.resetFilters : undefined}
              />
            )}
          </View>
        ) : null;
      case 'waiting':
        return <SkeletonRows isFirst={!isCountAttachedToList} />;
      case 'referralBanner':
        return <ReferralBanner onPress={handlers.suggestRestaurant} />;
      default:
        return null;
    }
  };

  const {restaurantsRating, restaurantsPopularProducts, featureFlags} = data;
  const renderItem = ({item: row}: {readonly item: Row}) => {
    if (typeof row === 'string') return renderOtherRow(row);
    const isLast = row.data.id === lastId && !isLoadingNextPage;
    return (
      <>
        <ListRow
          item={row.data}
          restaurantsRating={restaurantsRating.data}
          isOlvaLoyaltyDisabled={featureFlags.isOlvaLoyaltyDisabled}
          hasCustomBadges={!featureFlags.isWhiteBadgeRTEListEnabled}
          products={restaurantsPopularProducts[row.data.id]}
          isFirst={row.data.id === firstId && !isCountAttachedToList}
          isLast={isLast}
          onPress={handlers.open}
          onDishPress={handlers.openDish}
          onSwipeHintShown={row.data.id === hintedId ? handlers.saveHintShown : undefined}
        />
        {/* Above the restaurants, it would push them off the screen. */}
        {hasOrdered && !hasFiltered && row.data.id === firstId ? (
          <View style={isLast ? styles.ordered : styles.between}>
            <RestaurantsListRepeatOrderBlock />
          </View>
        ) : null}
        {row.data.id === beforeAdsId ? (
          <StandaloneAdsModule flags={ADS} style={styles.ads} testID={`${testID}-Ads`} />
        ) : null}
      </>
    );
  };

  const renderFooter = () => {
    if (isLoadingFirstPage) return null;
    if (isFailed)
      return (
        <View style={styles.notice}>
          {areFiltersLoaded ? (
            <RestaurantsLoadingErrorComponent onButtonPress={handlers.retry} />
          ) : (
            <RestaurantError onPress={handlers.retry} testID={testID} />
          )}
        </View>
      );
    if (restaurants.length === 0 && hasFiltered)
      return (
        <View style={styles.notice}>
          <NothingFoundComponent onButtonPress={handlers.resetFilters} imageSize={PICTURE_SIZE} />
        </View>
      );
    return <RestaurantsListFooterComponent isLoading={isLoadingNextPage} />;
  };

  return (
    <View style={styles.screen} testID={testID}>
      <CartPortal />
      {areFiltersLoaded ? <FiltersRestorer filters={data.markedListFilters} dispatch={dispatch} /> : null}
      <RedesignHeader
        title={t('header')}
        address={data.address ? `${data.address.street}, ${data.address.building}` : t('noAddress')}
        onBackPress={handlers.goBack}
        onAddressPress={handlers.changeAddress}
        inset={SIDE_PADDING}
        testID={testID}
      />
      <FlatList
        // Makes the list itself focusable until it contains something to press, so that the keyboard can
        // scroll it.
        tabIndex={isLoadingFirstPage ? 0 : undefined}
        data={rows}
        keyExtractor={keyOf}
        renderItem={renderItem}
        initialNumToRender={9}
        maxToRenderPerBatch={1}
        updateCellsBatchingPeriod={16}
        windowSize={7}
        ListEmptyComponent={
          <View style={styles.notice}>
            <ListEmpty
              emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
              title={t('unavailable.title')}
              description={t('unavailable.description')}
              buttonText={t('unavailable.buttonText')}
              onPress={handlers.changeAddress}
              prefixTestID={`${testID}-Unavailable`}
            />
          </View>
        }
        ListFooterComponent={rows.length === 0 ? null : renderFooter()}
        onEndReached={restaurants.length > 0 ? loadMore : undefined}
        onEndReachedThreshold={1}
        onViewableItemsChanged={reportSeenRestaurants}
        viewabilityConfig={VIEWABILITY_CONFIG}
        refreshControl={
          <NativeRefreshControl refreshing={isRefreshing(data.restaurants)} onRefresh={handlers.refresh} />
        }
        contentContainerStyle={{...styles.content, paddingBottom: styles.content.paddingBottom + cartHeight}}
        testID={`${testID}-List`}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}, {insets}) => ({
  ordered: {marginTop: paddings.x4},
  ads: {paddingBottom: 28, backgroundColor: colors.surface.surfacePrimary},
  between: {paddingBottom: paddings.x6, backgroundColor: colors.surface.surfacePrimary},
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  content: {flexGrow: 1, paddingBottom: paddings.x8 + insets.bottom},
  filters: {marginBottom: paddings.x4},
  banner: {marginBottom: paddings.x4},
  goals: {
    marginBottom: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  found: {justifyContent: 'center', paddingHorizontal: paddings.x8},
  joined: {
    height: 52,
    paddingBottom: paddings.x2,
    backgroundColor: colors.surface.surfacePrimary,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
  },
  apart: {height: paddings.x16, marginBottom: paddings.x4},
  notice: {
    ...components.hidden,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
