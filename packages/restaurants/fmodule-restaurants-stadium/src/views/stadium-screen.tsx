import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {NativeRefreshControl, Typography} from '@lmco/dsgn-sstm/views';
import {
  RestaurantCardSkeleton,
  RestaurantListCard,
  RestaurantsListFooterWithRetry,
} from '@lmco/fmodule-restaurants/views';
import type {BoundScreenProps, ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {isEmptyError, isFetchingMore, isRefreshing, PaginationType} from '@lmco/utils-paginator';
import type {Restaurant} from '@lmco/utils-restaurants';
import {useLoadMore} from '@lmco/utils-views/views';
import {useCallback, useMemo} from 'react';
import {FlatList, View} from 'react-native';
import type {StadiumListFlags} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {selectRestaurants} from '../state';
import {t} from '../texts';
import {ListScreenHeader} from './list-screen-header';
import {ListEmptyState, ListErrorState} from './list-states';

export {t} from '../texts';

const getKey = ({id}: Restaurant): string => id;
const SKELETON_CARDS = [0, 1];

const ListSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return SKELETON_CARDS.map(place => (
    <View key={place} style={styles.card}>
      <RestaurantCardSkeleton />
    </View>
  ));
};

const StadiumList = ({state, dispatch}: BoundScreenProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const {restaurants: pages} = state;
  const restaurants = selectRestaurants(state);
  const restart = useCallback(() => dispatch(msgs.restart()), [dispatch]);
  const loadMore = useLoadMore(() => dispatch(msgs.loadMore()), isRefreshing(pages));
  const open = useCallback(
    (restaurant: Restaurant) => dispatch(msgs.restaurantPressed(restaurant)),
    [dispatch],
  );
  const renderItem = useCallback(
    ({item}: {readonly item: Restaurant}) => (
      <View style={styles.card}>
        <RestaurantListCard item={item} onPress={open} testID={`StadiumRestaurant.${item.id}`} />
      </View>
    ),
    [styles, open],
  );

  if (isEmptyError(pages)) return <ListErrorState onButtonPress={restart} />;
  const isWaiting = pages.type === PaginationType.RESTARTING;
  if (!isWaiting && restaurants.length === 0) return <ListEmptyState onButtonPress={restart} />;
  return (
    <FlatList
      data={restaurants}
      keyExtractor={getKey}
      renderItem={renderItem}
      ListHeaderComponent={
        <Typography.BodyM style={styles.howTo}>{t('stadiumScreen.howTo')}</Typography.BodyM>
      }
      ListEmptyComponent={ListSkeleton}
      ListFooterComponent={
        <RestaurantsListFooterWithRetry
          isLoading={isFetchingMore(pages)}
          hasFailed={state.isNextPageFailed}
          onRetryPress={loadMore}
        />
      }
      refreshControl={
        <NativeRefreshControl refreshing={isRefreshing(pages)} onRefresh={() => dispatch(msgs.refresh())} />
      }
      onEndReached={state.isNextPageFailed ? undefined : loadMore}
      initialNumToRender={4}
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  );
};

const StadiumPage = (props: BoundScreenProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const {dispatch, route} = props;
  const {screenTestID = 'FoodAtTheStadiumScreen'} = route.params as {readonly screenTestID?: string};
  return (
    <View style={styles.page} testID={screenTestID}>
      <ListScreenHeader onBackPress={() => dispatch(msgs.backPressed())} />
      <StadiumList {...props} />
    </View>
  );
};

const ConnectedPage = connectToRoute(moduleDefinition, StadiumPage);

/** Restaurants that deliver to the stadium. The parameters of the route are the flags of the instance. */
export const FoodAtTheStadiumScreen = ({route, navigation}: ScreenProps<StadiumListFlags | undefined>) => {
  const routeWithFlags = useMemo(() => ({...route, params: {flags: route.params ?? {}}}), [route]);
  return <ConnectedPage route={routeWithFlags} navigation={navigation} />;
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  page: {flex: 1},
  howTo: {marginBottom: paddings.x8, color: colors.text.textTertiary},
  list: {
    flex: 1,
    marginTop: paddings.x6,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  content: {padding: paddings.x8},
  card: {marginBottom: paddings.x14},
}));
