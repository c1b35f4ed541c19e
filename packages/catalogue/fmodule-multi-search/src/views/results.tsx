import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, ListEmpty, PageBlock, Rectangle, Skeleton, Square} from '@lmco/dsgn-sstm/views';
import {useResultAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {AdsModule} from '@lmco/fmodule-ads/views';
import type {PressHistory} from '@lmco/fmodule-search-suggestions/views';
import {useCartSheetHeightReaction} from '@lmco/smodule-cart-bottom-sheet/views';
import {GoodsCarouselSkeleton} from '@lmco/smodule-product-card/views';
import {isEmptyError, isFetchingMore, isLoading} from '@lmco/utils-paginator';
import {Seen} from '@lmco/utils-views/views';
import {useCallback, useMemo} from 'react';
import {FlatList, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {FoundStore, StateType} from '../state';
import {getFoundStores, getShownQuery, getSuggestionsId} from '../state';
import {t} from '../texts';
import {
  getItemLayout,
  RETAILER_HEADER_HEIGHT,
  RETAILER_HEADER_MARGIN,
  RETAILER_ROW_GAP,
  RETAILER_ROW_HEIGHT,
} from './layout';
import {NothingFound} from './nothing-found';
import {RetailerRow, type RowControls} from './retailer-row';

type Props = {
  readonly state: StateType;
  readonly dispatch: (message: Msg) => void;
  readonly isPartialSearch: boolean;
  readonly onPressSuggest: PressHistory;
};

const getKey = ({id}: FoundStore): string => id;

export const RetailerRowSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PageBlock style={styles.skeleton}>
      <View style={styles.header}>
        <Skeleton padding={0}>
          <Square width={RETAILER_HEADER_HEIGHT} radius={theme.roundings.x6} />
          <View style={styles.lines}>
            <Rectangle width={140} height={16} radius={theme.roundings.x2} />
            <Rectangle width={180} height={12} radius={theme.roundings.x2} />
          </View>
        </Skeleton>
      </View>
      <GoodsCarouselSkeleton />
    </PageBlock>
  );
};

/** The found stores, each on its own white card. */
export const Results = ({state, dispatch, isPartialSearch, onPressSuggest}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {storesPaginator, isNextPageFailed, productBadges, currentQuery, ads} = state.data;
  const cartHeight = useCartSheetHeightReaction();
  const controls = useMemo(
    (): RowControls => ({
      openStore: storeId => dispatch(msgs.storePressed({storeId})),
      seeAll: storeId => dispatch(msgs.seeAllPressed({storeId})),
      openProduct: (product, index) => dispatch(msgs.productPressed({product, index})),
      reportSeenProducts: (storeId, count) => dispatch(msgs.productsSeen({storeId, count})),
    }),
    [dispatch],
  );
  const renderItem = useCallback(
    ({item}: {readonly item: FoundStore}) => (
      <Seen onSeen={() => dispatch(msgs.storeSeen({storeId: item.id}))}>
        <RetailerRow store={item} badges={productBadges} query={currentQuery} controls={controls} />
      </Seen>
    ),
    [productBadges, currentQuery, controls, dispatch],
  );
  const isFirstPageLoading = isLoading(storesPaginator);
  const isFailed = isEmptyError(storesPaginator);
  useResultAnnounce(
    isFirstPageLoading
      ? undefined
      : isFailed
        ? t('failed.title')
        : getFoundStores(state).length > 0
          ? t('accessibility.found', {query: getShownQuery(state)})
          : t('nothingFound.title'),
  );
  const emptyContent = isFirstPageLoading ? (
    <View aria-hidden testID="MultiSearchSkeleton">
      <RetailerRowSkeleton />
      <RetailerRowSkeleton />
      <RetailerRowSkeleton />
    </View>
  ) : isFailed ? (
    <PageBlock testID="MultiSearchFailed">
      <ListEmpty
        emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
        title={t('failed.title')}
        description={t('failed.description')}
        buttonText={t('retry')}
        onPress={() => dispatch(msgs.retry())}
      />
    </PageBlock>
  ) : (
    <NothingFound
      suggestionsInstanceID={getSuggestionsId(state)}
      isPartialSearch={isPartialSearch}
      onPressSuggest={onPressSuggest}
      onButtonPress={() => dispatch(msgs.openShops())}
    />
  );
  return (
    <FlatList
      // Remounts the list for another search, so that it starts at the top.
      key={`${currentQuery} ${isFirstPageLoading}`}
      data={getFoundStores(state)}
      renderItem={renderItem}
      keyExtractor={getKey}
      getItemLayout={ads.isReady ? undefined : getItemLayout}
      initialNumToRender={3}
      maxToRenderPerBatch={2}
      windowSize={5}
      keyboardDismissMode="on-drag"
      ListHeaderComponent={ads.instanceID ? <AdsModule instanceID={ads.instanceID} /> : null}
      ListEmptyComponent={emptyContent}
      ListFooterComponent={
        isFetchingMore(storesPaginator) ? (
          <RetailerRowSkeleton />
        ) : isNextPageFailed ? (
          <PageBlock>
            <BlockNotice
              text={t('nextPageFailed')}
              buttonText={t('retry')}
              onPress={() => dispatch(msgs.loadMore())}
              testID="MultiSearchNextPageFailed"
            />
          </PageBlock>
        ) : null
      }
      // The error notice changes the list's height, which would trigger `onEndReached` again and again.
      onEndReached={isNextPageFailed ? undefined : () => dispatch(msgs.loadMore())}
      onEndReachedThreshold={1}
      style={styles.list}
      contentContainerStyle={[styles.content, {paddingBottom: styles.content.paddingBottom + cartHeight}]}
      testID="MultiSearchResults"
    />
  );
};

const stylesheet = createStyleSheet(({components, paddings}, {insets}) => ({
  list: {flex: 1},
  content: {flexGrow: 1, paddingTop: paddings.x4, paddingBottom: paddings.x8 + insets.bottom},
  skeleton: {height: RETAILER_ROW_HEIGHT, marginBottom: RETAILER_ROW_GAP},
  header: {...components.hidden, height: RETAILER_HEADER_HEIGHT, marginBottom: RETAILER_HEADER_MARGIN},
  lines: {justifyContent: 'center', gap: paddings.x3, marginLeft: paddings.x6},
}));
