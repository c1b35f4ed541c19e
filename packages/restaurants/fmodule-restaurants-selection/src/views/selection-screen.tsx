import {useSharedValue} from '@lmco/core-animation/views';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {
  AnimatedHeaderContainer,
  Header,
  ListEmpty,
  NativeRefreshControl,
  ScrollStatusBar,
} from '@lmco/dsgn-sstm/views';
import {
  HighDemandSurge,
  RestaurantCardSkeleton,
  RestaurantListCard,
  RestaurantsListFooterWithRetry,
  RestaurantsLoadingErrorComponent,
} from '@lmco/fmodule-restaurants/views';
import {CartPortal, useCartSheetHeightReaction} from '@lmco/smodule-cart-bottom-sheet/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useIsFocused, useSetScreenOptions} from '@lmco/smodule-navigation/views';
import type {Restaurant} from '@lmco/utils-restaurants';
import {useLoadMore} from '@lmco/utils-views/views';
import {type ReactNode, useCallback, useEffect, useMemo} from 'react';
import type {NativeScrollEvent, NativeSyntheticEvent, ViewabilityConfig, ViewToken} from 'react-native';
import {FlatList, View} from 'react-native';
import type {RESTAURANTS_SELECTION_SCREEN} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {SelectionRow, SelectionScreenState} from '../selectors';
import {selectorRestaurantsSelection} from '../selectors';
import {t} from '../texts';
import {RestaurantsSelectionHeaderControls} from './header-controls';
import {COVER_HEIGHT, RestaurantsSelectionHeaderWithImage} from './header-with-image';
import {RestaurantsSelectionTitleComponent, RestaurantsSelectionTitleSkeleton} from './selection-title';

export {t} from '../texts';

const VIEWABILITY_CONFIG: ViewabilityConfig = {itemVisiblePercentThreshold: 50, minimumViewTime: 250};

const keyOf = (row: SelectionRow, index: number): string =>
  typeof row === 'string' ? `${row}_${index}` : row.id;

const useHandlers = (dispatch: (message: Msg) => void) =>
  useMemo(
    () => ({
      goBack: () => dispatch(msgs.GO_BACK()),
      openAllRestaurants: () => dispatch(msgs.OPEN_ALL_RESTAURANTS()),
      refresh: () => dispatch(msgs.REFRESH()),
      loadMore: () => dispatch(msgs.LOAD_MORE()),
      open: ({id}: Restaurant) => dispatch(msgs.RESTAURANT_PRESSED(id)),
      openTerms: (url: string) => dispatch(msgs.OPEN_TERMS(url)),
      reportSeenRestaurants: ({
        viewableItems,
      }: {
        readonly viewableItems: readonly ViewToken<SelectionRow>[];
      }) =>
        dispatch(
          msgs.RESTAURANTS_SEEN(
            viewableItems.flatMap(({item}) => (typeof item === 'string' ? [] : [item.id])),
          ),
        ),
    }),
    [dispatch],
  );

/** Shown if none of the restaurants delivers to the customer's address. */
const NothingFoundRestaurantsComponent = ({onButtonPress}: {readonly onButtonPress: () => void}) => (
  <ListEmpty
    emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
    imageSize={120}
    title={t('notFound.title')}
    description={t('notFound.description')}
    buttonText={t('notFound.buttonText')}
    onPress={onButtonPress}
    prefixTestID="SelectionEmpty"
  />
);

/** Each row draws its part of the white card behind the list. */
const RestaurantsSelectionItemWrapper = ({children}: {readonly children: ReactNode}) => (
  <View style={useStyles(stylesheet).styles.row}>{children}</View>
);

type Props = BoundScreenProps<SelectionScreenState, Msg, ScreenParams<typeof RESTAURANTS_SELECTION_SCREEN>>;

/** The restaurants of a selection that deliver to the customer. */
export const RestaurantsSelection = ({state, dispatch, route}: Props) => {
  const {selection, isShowListSkeleton, rows, restaurantsRating, isNextPageFailed} = state;
  const {isOlvaLoyaltyDisabled, hasCustomBadges} = state;
  const {styles} = useStyles(stylesheet);
  const cartHeight = useCartSheetHeightReaction();
  const handlers = useHandlers(dispatch);
  const loadMore = useLoadMore(handlers.loadMore, state.isRefreshing);
  const isFocused = useIsFocused();
  useEffect(() => dispatch(msgs.FOCUS_CHANGED(isFocused)), [dispatch, isFocused]);
  const hasImage = Boolean(selection?.detailsImage);
  // The name from the pressed tile is known, even if the selection couldn't be loaded.
  const title = selection?.name || route.params?.flags?.restaurantsSelection?.name;
  useSetScreenOptions({title: title || t('title')}, [title]);

  const scrollY = useSharedValue(0);
  const saveScrollPosition = useCallback(
    ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
      scrollY.value = nativeEvent.contentOffset.y;
    },
    [scrollY],
  );
  // Scroll offset at which the title has left the screen, or is below the back button.
  const headerScrollOffset =
    hasImage && !isShowListSkeleton ? COVER_HEIGHT - SELECTION_TOP_HEADER_HEIGHT : 16;

  const renderRow = useCallback(
    ({item: row}: {readonly item: SelectionRow}) => (
      <RestaurantsSelectionItemWrapper>
        {row === 'titleSkeleton' ? (
          <RestaurantsSelectionTitleSkeleton />
        ) : (
          <View style={styles.card}>
            {row === 'skeleton' ? (
              <RestaurantCardSkeleton />
            ) : (
              <RestaurantListCard
                item={row}
                restaurantsRating={restaurantsRating}
                isOlvaLoyaltyDisabled={isOlvaLoyaltyDisabled}
                hasCustomBadges={hasCustomBadges}
                onPress={handlers.open}
                testID={`SelectionRestaurant.${row.id}`}
              />
            )}
          </View>
        )}
      </RestaurantsSelectionItemWrapper>
    ),
    [styles, restaurantsRating, isOlvaLoyaltyDisabled, hasCustomBadges, handlers],
  );

  return (
    <View style={styles.screen} testID={route.name}>
      <CartPortal />
      {selection?.whiteStatusBar && hasImage && !isShowListSkeleton ? (
        <ScrollStatusBar animatedValue={scrollY} toggleAt={headerScrollOffset} />
      ) : null}
      <RestaurantsSelectionHeaderControls
        isSelectionWithImage={hasImage}
        isShowListSkeleton={isShowListSkeleton}
        onBackPress={handlers.goBack}
      />
      <AnimatedHeaderContainer scrollY={scrollY} toggleAt={headerScrollOffset}>
        <Header title={title} onBack={handlers.goBack} prefixTestID="SelectionHeader" />
      </AnimatedHeaderContainer>
      <FlatList
        data={rows}
        keyExtractor={keyOf}
        renderItem={renderRow}
        initialNumToRender={3}
        maxToRenderPerBatch={2}
        windowSize={7}
        ListHeaderComponent={
          isShowListSkeleton ? (
            <View style={styles.topOfSkeleton} />
          ) : (
            <>
              {hasImage ? (
                <RestaurantsSelectionHeaderWithImage image={selection?.detailsImage} />
              ) : (
                <View style={styles.topOfSkeleton} />
              )}
              <View style={hasImage && styles.island}>
                <RestaurantsSelectionItemWrapper>
                  {title ? (
                    <RestaurantsSelectionTitleComponent
                      title={title}
                      subtitle={selection?.description}
                      onOpenTerms={handlers.openTerms}
                    />
                  ) : null}
                  {state.disabledBySurge ? <HighDemandSurge /> : null}
                </RestaurantsSelectionItemWrapper>
              </View>
            </>
          )
        }
        ListEmptyComponent={
          state.isLoadingFailed ? (
            <RestaurantsLoadingErrorComponent onButtonPress={handlers.refresh} />
          ) : (
            <NothingFoundRestaurantsComponent onButtonPress={handlers.openAllRestaurants} />
          )
        }
        ListFooterComponent={
          isShowListSkeleton || rows.length === 0 ? null : (
            <RestaurantsListFooterWithRetry
              isLoading={state.isLoadingMore}
              hasFailed={isNextPageFailed}
              onRetryPress={handlers.loadMore}
            />
          )
        }
        onEndReached={isShowListSkeleton || isNextPageFailed ? undefined : loadMore}
        onEndReachedThreshold={1}
        onScroll={saveScrollPosition}
        scrollEventThrottle={16}
        onViewableItemsChanged={handlers.reportSeenRestaurants}
        viewabilityConfig={VIEWABILITY_CONFIG}
        refreshControl={<NativeRefreshControl refreshing={state.isRefreshing} onRefresh={handlers.refresh} />}
        contentContainerStyle={{...styles.content, paddingBottom: styles.content.paddingBottom + cartHeight}}
        testID="SelectionList"
      />
    </View>
  );
};

export const RestaurantsSelectionScreen = connectToRoute(
  moduleDefinition,
  RestaurantsSelection,
  selectorRestaurantsSelection,
);

/** Height of the header with the back button, used if there is no picture. */
export const SELECTION_TOP_HEADER_HEIGHT = 56;

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  content: {flexGrow: 1, paddingBottom: insets.bottom},
  topOfSkeleton: {height: insets.top + SELECTION_TOP_HEADER_HEIGHT},
  // Covers the lower edge of the picture.
  island: {
    marginTop: -roundings.x10,
    paddingTop: paddings.x10,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  row: {paddingHorizontal: paddings.x8, backgroundColor: colors.surface.surfacePrimary},
  card: {paddingBottom: paddings.x14},
}));
