import {useSharedValue} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {NativeRefreshControl} from '@lmco/dsgn-sstm/views';
import {RestaurantCardSkeleton, RestaurantsListFooterWithRetry} from '@lmco/fmodule-restaurants/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {Restaurant} from '@lmco/utils-restaurants';
import {useFocusedEffect, useLoadMore} from '@lmco/utils-views/views';
import {useCallback, useMemo} from 'react';
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native';
import {FlatList, View} from 'react-native';
import type {Msg} from '../messages';
import {
  goBackMsg,
  loadMoreMsg,
  makeOrderedListFocusStateChangedMsg,
  makeRestaurantCardPressMsg,
  refreshMsg,
} from '../messages';
import {moduleDefinition} from '../module';
import type {OrderedRow} from '../rows';
import {listKeyExtractor} from '../rows';
import type {OrderedScreenState} from '../selectors';
import {selectorOrderedListScreen} from '../selectors';
import {EmptyState, NoRestaurantsAtAddress} from './list-states';
import {OrderedCard} from './ordered-card';
import {ListHeader, ScreenHeader} from './screen-headers';

export {t} from '../texts';

type Props = BoundScreenProps<OrderedScreenState, Msg>;

/** All restaurants from which the customer has ordered, the latest one first. */
const OrderedListView = ({state, dispatch, route}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {isOlvaLoyaltyDisabled, isWhiteBadgeRTEListEnabled, isNextPageFailed} = state;
  const scrollY = useSharedValue(0);
  const send = useMemo(
    () => ({
      goBack: () => dispatch(goBackMsg),
      refresh: () => dispatch(refreshMsg),
      loadMore: () => dispatch(loadMoreMsg),
      press: ({id}: Restaurant) => dispatch(makeRestaurantCardPressMsg({id})),
    }),
    [dispatch],
  );
  const loadMore = useLoadMore(send.loadMore, state.isRefreshing);
  useFocusedEffect(() => dispatch(makeOrderedListFocusStateChangedMsg({isFocused: true})), [dispatch]);
  const saveScrollPosition = useCallback(
    ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
      scrollY.value = nativeEvent.contentOffset.y;
    },
    [scrollY],
  );
  const renderRow = useCallback(
    ({item}: {readonly item: OrderedRow}) => (
      <View style={styles.row}>
        {item.type === 'item' ? (
          <OrderedCard
            restaurant={item.data}
            isOlvaLoyaltyDisabled={isOlvaLoyaltyDisabled}
            hasCustomBadges={!isWhiteBadgeRTEListEnabled}
            onPress={send.press}
          />
        ) : (
          <RestaurantCardSkeleton />
        )}
      </View>
    ),
    [styles, isOlvaLoyaltyDisabled, isWhiteBadgeRTEListEnabled, send],
  );
  return (
    <View style={styles.screen} testID={route.name}>
      <ScreenHeader scrollY={scrollY} onBackPress={send.goBack} />
      <FlatList
        data={state.list}
        renderItem={renderRow}
        initialNumToRender={3}
        maxToRenderPerBatch={2}
        windowSize={7}
        keyExtractor={listKeyExtractor}
        ListHeaderComponent={ListHeader}
        ListEmptyComponent={
          state.isFailed ? (
            <EmptyState onRefreshPress={send.refresh} />
          ) : (
            <NoRestaurantsAtAddress onBackPress={send.goBack} />
          )
        }
        ListFooterComponent={
          state.list.length > 0 ? (
            <RestaurantsListFooterWithRetry
              isLoading={state.isLoadingMore}
              hasFailed={isNextPageFailed}
              onRetryPress={send.loadMore}
            />
          ) : null
        }
        onEndReached={isNextPageFailed ? undefined : loadMore}
        onEndReachedThreshold={1}
        onScroll={saveScrollPosition}
        scrollEventThrottle={16}
        refreshControl={<NativeRefreshControl refreshing={state.isRefreshing} onRefresh={send.refresh} />}
        testID="OrderedList"
      />
    </View>
  );
};

export const OrderedListScreen = connectToRoute(moduleDefinition, OrderedListView, selectorOrderedListScreen);
export const OrderedListScreenConnect = OrderedListScreen;

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  row: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x14},
}));
