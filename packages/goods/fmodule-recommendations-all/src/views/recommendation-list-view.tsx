import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, NativeRefreshControl, PageBlock, Typography} from '@lmco/dsgn-sstm/views';
import {PlacedOrderContext} from '@lmco/smodule-product-card/views';
import {openCustomInput} from '@lmco/smodule-product-custom-input';
import {useIsForPlacedOrder} from '@lmco/smodule-product-operations/views';
import type {Product} from '@lmco/smodule-products';
import {isEmptyError, isFetchingMore, isLoading, isRefreshing} from '@lmco/utils-paginator';
import {useReloadOnReturn} from '@lmco/utils-views/views';
import {FlashList, type FlashListProps} from '@shopify/flash-list';
import {memo, type ReactElement, useMemo, useRef} from 'react';
import {View, type ViewStyle} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {RecommendationProduct, State} from '../state';
import {t} from '../texts';
import {
  type RecommendationControls,
  RecommendationRow,
  RecommendationSkeletonRow,
} from './recommendation-row';

type Row = readonly RecommendationProduct[];
type ListProps = FlashListProps<Row>;

export type RecommendationListViewProps = {
  readonly state: State;
  readonly dispatch: (message: Msg) => void;
  /** Shown above the products, and hidden if there are none. */
  readonly title?: string | undefined;
  readonly ListHeaderComponent?: ReactElement | undefined;
  /** Shown instead of the list if there is nothing to recommend. */
  readonly ListEmptyComponent?: ReactElement | undefined;
  /** A list in a bottom sheet needs the scroll view of that sheet, which handles the same gesture. */
  readonly renderScrollComponent?: ListProps['renderScrollComponent'];
  /** Whether to show errors. Recommendations that only accompany other content hide them. */
  readonly isFailureShown?: boolean;
  readonly style?: ViewStyle;
  readonly testID?: string;
};

const CARDS_IN_ROW = 2;

const toRows = (products: readonly RecommendationProduct[], before: readonly Row[]): readonly Row[] => {
  const count = Math.ceil(products.length / CARDS_IN_ROW);
  return Array.from({length: count}, (_, place) => {
    const row = products.slice(place * CARDS_IN_ROW, (place + 1) * CARDS_IN_ROW);
    const known = before[place];
    // An unchanged row stays the same array, so that it doesn't re-render.
    const isSame = known?.length === row.length && row.every((product, index) => product === known[index]);
    return isSame ? known : row;
  });
};

const useStableRows = (products: readonly RecommendationProduct[]): readonly Row[] => {
  const before = useRef<readonly Row[]>([]);
  return useMemo(() => {
    before.current = toRows(products, before.current);
    return before.current;
  }, [products]);
};

const makeControls = (dispatch: (message: Msg) => void): RecommendationControls => ({
  onPress: product => dispatch(msgs.openRecommendation({product})),
  onPlusPress: product => dispatch(msgs.addRecommendation({product})),
  onMinusPress: product => dispatch(msgs.removeRecommendation({product})),
  onAmountPress: (product: Product) => openCustomInput(product),
  onFavoritePress: product => dispatch(msgs.likeRecommendation({recommendationProduct: product})),
});

/** The products of a running list, in two columns. */
export const RecommendationListView = memo((props: RecommendationListViewProps) => {
  const {state, dispatch, title, testID = 'Recommendations', isFailureShown = false} = props;
  const {styles} = useStyles(stylesheet);
  const {paginator, products} = state;
  const rows = useStableRows(products);
  const list = useMemo(() => {
    const controls = makeControls(dispatch);
    return {
      renderItem: ({item}: {readonly item: Row}) => <RecommendationRow row={item} controls={controls} />,
      loadMore: () => dispatch(msgs.loadMore()),
      refresh: () => dispatch(msgs.refresh()),
      look: ({viewableItems}: {readonly viewableItems: readonly {readonly index: number | null}[]}) => {
        const last = viewableItems.at(-1)?.index ?? -1;
        if (last < 0) return;
        dispatch(msgs.viewBlockRecs());
        dispatch(msgs.viewItemChange({count: (last + 1) * CARDS_IN_ROW}));
      },
    };
  }, [dispatch]);

  useReloadOnReturn(() => dispatch(msgs.renew()));

  const isAwaited = isLoading(paginator);
  const instead = isAwaited ? (
    <View testID={`${testID}Skeleton`} aria-hidden>
      <RecommendationSkeletonRow />
      <RecommendationSkeletonRow />
    </View>
  ) : isEmptyError(paginator) ? (
    isFailureShown ? (
      <PageBlock>
        <BlockNotice
          text={t('failed')}
          buttonText={t('retry')}
          onPress={list.refresh}
          testID={`${testID}Failed`}
        />
      </PageBlock>
    ) : null
  ) : (
    (props.ListEmptyComponent ?? null)
  );
  return (
    <PlacedOrderContext value={useIsForPlacedOrder(products[0]?.storeId)}>
      <FlashList
        data={rows}
        renderItem={list.renderItem}
        keyExtractor={getKey}
        ListHeaderComponent={
          <>
            {props.ListHeaderComponent}
            {title && (isAwaited || products.length > 0) ? (
              <Typography.H3Bold accessibilityRole="header" style={styles.title}>
                {title}
              </Typography.H3Bold>
            ) : null}
          </>
        }
        ListEmptyComponent={instead}
        ListFooterComponent={
          isFetchingMore(paginator) ? (
            <RecommendationSkeletonRow />
          ) : state.isNextPageFailed ? (
            // The customer has to retry, because `onEndReached` fires only once.
            <PageBlock>
              <BlockNotice
                text={t('failed')}
                buttonText={t('retry')}
                onPress={list.loadMore}
                testID={`${testID}NextPageFailed`}
              />
            </PageBlock>
          ) : null
        }
        onEndReached={list.loadMore}
        onEndReachedThreshold={1}
        onViewableItemsChanged={list.look}
        maintainVisibleContentPosition={NO_SCROLL_CORRECTION}
        refreshControl={
          isFailureShown ? (
            <NativeRefreshControl refreshing={isRefreshing(paginator)} onRefresh={list.refresh} />
          ) : undefined
        }
        renderScrollComponent={props.renderScrollComponent}
        style={props.style}
        contentContainerStyle={styles.content}
        testID={testID}
      />
    </PlacedOrderContext>
  );
});

const getKey = (row: Row): string => row[0]?.uniqKey ?? '';

/** Rows are only added at the end, so the scroll position needs no correction. */
const NO_SCROLL_CORRECTION = {disabled: true} as const;

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  title: {paddingHorizontal: paddings.x8, paddingTop: paddings.x12, paddingBottom: paddings.x8},
  // The padding keeps the floating cart from covering the last price.
  content: {paddingTop: paddings.x4, paddingBottom: 72 + insets.bottom},
}));
