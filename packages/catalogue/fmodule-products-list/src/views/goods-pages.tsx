import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, ListEmpty, NativeRefreshControl, PageBlock} from '@lmco/dsgn-sstm/views';
import {useCartSheetHeightReaction} from '@lmco/smodule-cart-bottom-sheet/views';
import {isNotFoundError} from '@lmco/smodule-http';
import {GOODS_CARD_HEIGHT_WITH_ETA, SEPARATOR_PRODUCT_CARD_HEIGHT} from '@lmco/smodule-product-card';
import {ProductCard} from '@lmco/smodule-product-card/views';
import type {ProductListEntity, ProductsState} from '@lmco/smodule-product-list-paginator';
import {getProductsData, isProductLike, keyExtractor} from '@lmco/smodule-product-list-paginator';
import {isEmptyError, isFetchingMore, isLoading, isRefreshing} from '@lmco/utils-paginator';
import {useReloadOnReturn} from '@lmco/utils-views/views';
import {FlashList, type FlashListProps} from '@shopify/flash-list';
import {type ComponentProps, memo, type ReactElement, useCallback} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {FetchMoreLoader, ListEmptySkeleton, ROWS_PER_SCREEN} from './skeletons';
import {SmallGoodsRow} from './small-goods-row';

type Row = readonly ProductListEntity[];
type Controls = ComponentProps<typeof ProductCard>['controls'];

type RowProps = {
  readonly row: Row;
  readonly controls: Controls;
  /** Cards show the store and its delivery time. */
  readonly isCardWithETAInfo: boolean;
};

/** Only a row that has changed renders again. */
const GoodsRow = memo(({row, controls, isCardWithETAInfo}: RowProps) => {
  const {styles} = useStyles(stylesheet);
  const products = row.filter(isProductLike);
  return (
    <View style={styles.row}>
      {products.map((item, place) => (
        <View key={place} style={styles.cell}>
          <ProductCard
            item={item}
            controls={controls}
            isCardWithETAInfo={isCardWithETAInfo}
            testID={`Product.${item.id}`}
          />
        </View>
      ))}
      {products.length === 1 ? <View style={styles.cell} /> : null}
    </View>
  );
});

const NO_ROWS: readonly Row[] = [];

type Props = Partial<Pick<RowProps, 'isCardWithETAInfo'>> & {
  readonly state: ProductsState;
  /** Shows three small cards in a row. */
  readonly isThreeInRow?: boolean;
  /** The next page has failed to load. Reaching the end of the list doesn't retry it. */
  readonly isNextPageFailed: boolean | undefined;
  /** Must be the same object on each render. */
  readonly controls: Controls;
  readonly texts: Readonly<Record<'failed' | 'retry', string>>;
  /** Message and button of an empty list. */
  readonly empty: Pick<ComponentProps<typeof ListEmpty>, 'title' | 'description' | 'buttonText' | 'onPress'>;
  /** Only set if the customer has selected filters, which may match nothing. */
  readonly onFiltersReset?: (() => void) | undefined;
  readonly header?: ReactElement;
  readonly onRefresh: () => void;
  /** Reloads everything that is shown. */
  readonly onRenew: () => void;
  readonly onLoadMore: () => void;
  readonly onViewableItemsChanged: FlashListProps<Row>['onViewableItemsChanged'];
  /** Prefix for the test ids of its parts. */
  readonly testID: string;
};

/** Products of a collection or selection, page by page. */
export const GoodsPages = (props: Props) => {
  const {state, isNextPageFailed, controls, texts, header, onRefresh, onRenew, onLoadMore, testID} = props;
  const {isThreeInRow = false, isCardWithETAInfo = false, onFiltersReset} = props;
  const {styles} = useStyles(stylesheet);
  const cartHeight = useCartSheetHeightReaction();
  useReloadOnReturn(onRenew);
  const {products} = state;
  const goods = getProductsData(state)?.productsData;
  const renderItem = useCallback(
    ({item}: {readonly item: Row}) =>
      isThreeInRow && goods ? (
        <SmallGoodsRow row={item} goods={goods} controls={controls} hasSeveralStores={isCardWithETAInfo} />
      ) : (
        <GoodsRow row={item} controls={controls} isCardWithETAInfo={isCardWithETAInfo} />
      ),
    [controls, isThreeInRow, goods, isCardWithETAInfo],
  );
  const empty = onFiltersReset
    ? {
        title: t('nothingFiltered.title'),
        description: t('nothingFiltered.description'),
        buttonText: t('nothingFiltered.reset'),
        onPress: onFiltersReset,
      }
    : props.empty;
  const fail = (onPress: () => void, part: string) => (
    <PageBlock>
      <BlockNotice text={texts.failed} buttonText={texts.retry} onPress={onPress} testID={testID + part} />
    </PageBlock>
  );
  const emptyContent = isLoading(products) ? (
    <ListEmptySkeleton
      length={ROWS_PER_SCREEN}
      isAdsThreeGoodsCollection={isThreeInRow}
      cardHeight={isCardWithETAInfo ? GOODS_CARD_HEIGHT_WITH_ETA : undefined}
    />
  ) : isEmptyError(products) && !isNotFoundError(products.data.error) ? (
    fail(onRefresh, 'Failed')
  ) : (
    <PageBlock style={styles.empty}>
      <ListEmpty
        {...empty}
        emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
        prefixTestID={`${testID}Empty`}
      />
    </PageBlock>
  );
  return (
    <FlashList
      data={getProductsData(state)?.chunks ?? NO_ROWS}
      renderItem={renderItem}
      keyExtractor={keyExtractor}
      ListHeaderComponent={header}
      ListEmptyComponent={emptyContent}
      ListFooterComponent={
        isNextPageFailed ? (
          fail(onLoadMore, 'NextPageFailed')
        ) : (
          <FetchMoreLoader isFetchingMore={isFetchingMore(products)} isHaveBottomBanner={false} />
        )
      }
      onEndReached={isNextPageFailed ? undefined : onLoadMore}
      onEndReachedThreshold={1}
      onViewableItemsChanged={props.onViewableItemsChanged}
      refreshControl={<NativeRefreshControl refreshing={isRefreshing(products)} onRefresh={onRefresh} />}
      contentContainerStyle={{...styles.content, paddingBottom: styles.content.paddingBottom + cartHeight}}
      testID={`${testID}Products`}
    />
  );
};

const stylesheet = createStyleSheet(({components, paddings}, {insets}) => ({
  content: {paddingTop: paddings.x4, paddingBottom: paddings.x8 + insets.bottom},
  row: {
    ...components.row,
    gap: paddings.x4,
    marginBottom: SEPARATOR_PRODUCT_CARD_HEIGHT,
    paddingHorizontal: paddings.x4,
  },
  cell: {flex: 1},
  empty: {paddingVertical: paddings.x24},
}));
