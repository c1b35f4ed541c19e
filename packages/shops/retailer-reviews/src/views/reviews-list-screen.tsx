import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  BlockNotice,
  Icon,
  ListEmptyComponent,
  NativeRefreshControl,
  Rectangle,
  ScreenWithHeader,
  ShopEmblem,
  Skeleton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useInstanceOfRoute} from '@lmco/smodule-navigation/views';
import {useLoadMore} from '@lmco/utils-views/views';
import {memo, useCallback, useMemo} from 'react';
import {FlatList, View} from 'react-native';
import type {REVIEWS_LIST_SCREEN} from '../ids';
import type {Msg} from '../messages';
import {goBackMsg, loadMoreMsg, refreshMsg, restartMsg, startDeletingMsg} from '../messages';
import {moduleDefinition} from '../module';
import type {ListItem, ShownRetailer, State} from '../state';
import {selectorReviewListScreen} from '../state';
import {t} from '../texts';
import {Review} from './review';

export {t} from '../texts';

const RETAILER_LOGO_SIZE = 48;

const ReviewSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.skeleton}>
      <Skeleton>
        <View style={styles.bars}>
          <Rectangle width={89} height={16} borderRadius={64} />
          <Rectangle width={47} height={16} borderRadius={64} />
          <Rectangle width={303} height={16} borderRadius={64} />
          <Rectangle width={201} height={16} borderRadius={64} />
        </View>
      </Skeleton>
    </View>
  );
};

/** The reviewed restaurant, with its rating. */
const Retailer = memo(({retailer}: {readonly retailer: ShownRetailer}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {name, logoUrl, backgroundColor, rating} = retailer;
  return (
    <View style={styles.retailer}>
      {logoUrl ? <ShopEmblem uri={logoUrl} color={backgroundColor} size={RETAILER_LOGO_SIZE} /> : null}
      <View style={styles.texts}>
        <Typography.H4Bold numberOfLines={1}>{name}</Typography.H4Bold>
        {rating ? (
          <View style={styles.rating}>
            <Icon name={IconNames.productCardRating16} size={16} color={theme.colors.text.textAccentRating} />
            {rating.ratingLabel ? <Typography.BodyMBold>{rating.ratingLabel}</Typography.BodyMBold> : null}
            <Typography.BodyM style={styles.quiet}>{rating.reviewLabel}</Typography.BodyM>
          </View>
        ) : null}
      </View>
    </View>
  );
});

const keyOf = (item: ListItem, index: number) =>
  typeof item === 'string' ? `${item}${index}` : `${item.id}`;

type Props = {
  readonly state: State;
  readonly dispatch: (message: Msg) => void;
  readonly testID?: string;
};

export const ReviewListScreen = ({state, dispatch, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const shown = useMemo(() => selectorReviewListScreen(state), [state]);
  const {restaurant, reviewCountText, isFailed, isNextPageFailed} = shown;
  const loadMore = useLoadMore(() => dispatch(loadMoreMsg), shown.isRefreshing);
  const remove = useCallback((reviewId: number) => dispatch(startDeletingMsg(reviewId)), [dispatch]);
  const renderItem = useCallback(
    ({item}: {readonly item: ListItem}) => {
      if (item === 'skeleton') return <ReviewSkeleton />;
      if (item === 'dummy') return restaurant ? <Retailer retailer={restaurant} /> : null;
      if (item === 'count')
        return (
          <View style={styles.top}>
            <Typography.H5Bold role="heading">{reviewCountText}</Typography.H5Bold>
          </View>
        );
      return <Review review={item} onDelete={remove} />;
    },
    [restaurant, reviewCountText, remove, styles],
  );
  return (
    <ScreenWithHeader
      title={t('title')}
      onBack={() => dispatch(goBackMsg)}
      prefixTestID={testID}
      testID={testID}
    >
      {shown.isEmpty ? (
        <ListEmptyComponent
          testID="RetailerReviewsEmpty"
          emptyImage={
            isFailed
              ? EIllustrations.IllustrationRedesignZeroScreen404
              : EIllustrations.IllustrationRedesignZeroScreenEmpty
          }
          title={t(isFailed ? 'empty.title' : 'none.title')}
          description={t(isFailed ? 'empty.description' : 'none.description')}
          buttonText={t('empty.button')}
          onPress={() => dispatch(restartMsg)}
        />
      ) : (
        <FlatList
          // Without this, the keyboard couldn't scroll the list, because other customers' reviews contain no
          // buttons.
          tabIndex={0}
          data={shown.listData}
          keyExtractor={keyOf}
          renderItem={renderItem}
          contentContainerStyle={styles.content}
          refreshControl={
            <NativeRefreshControl refreshing={shown.isRefreshing} onRefresh={() => dispatch(refreshMsg)} />
          }
          onEndReachedThreshold={1}
          onEndReached={isNextPageFailed ? undefined : loadMore}
          ListFooterComponent={
            isNextPageFailed ? <BlockNotice text={t('moreFailed')} onPress={loadMore} /> : null
          }
        />
      )}
    </ScreenWithHeader>
  );
};

export const ReviewsListScreen = ({route}: ScreenProps<ScreenParams<typeof REVIEWS_LIST_SCREEN>>) => {
  const {screenTestID = 'RetailerReviews', ...flags} = route.params;
  const id = useInstanceOfRoute(moduleDefinition, flags);
  const [state, dispatch] = useSpawnedModule<State, Msg>(id);
  return <ReviewListScreen state={state} dispatch={dispatch} testID={screenTestID} />;
};
ReviewsListScreen.displayName = 'ReviewsListScreen';

const stylesheet = createStyleSheet(({components, paddings, colors, roundings}, {insets}) => ({
  content: {paddingBottom: insets.bottom + paddings.x8},
  retailer: {
    ...components.rowAI,
    gap: paddings.x6,
    marginTop: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  texts: {flex: 1},
  rating: {...components.rowAI, gap: paddings.x2},
  quiet: {color: colors.text.textTertiary},
  top: {
    padding: paddings.x8,
    paddingBottom: 0,
    marginTop: paddings.x4,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  skeleton: {padding: paddings.x8, backgroundColor: colors.surface.surfacePrimary},
  bars: {gap: paddings.x4},
}));
