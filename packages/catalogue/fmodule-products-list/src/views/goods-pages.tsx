import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, ListEmpty, NativeRefreshControl, PageBlock} from '@lmco/dsgn-sstm/views';
import {useCartSheetHeightReaction} from '@lmco/smodule-cart-bottom-sheet/views';
import {isNotFoundError} from '@lmco/smodule-http';
import {SEPARATOR_PRODUCT_CARD_HEIGHT} from '@lmco/smodule-product-card';
import {ProductCard} from '@lmco/smodule-product-card/views';
import type {ProductListEntity, ProductsState} from '@lmco/smodule-product-list-paginator';
import {getProductsData, isProductLike, keyExtractor} from '@lmco/smodule-product-list-paginator';
import {isEmptyError, isFetchingMore, isLoading, isRefreshing} from '@lmco/utils-paginator';
import {useRenewal} from '@lmco/utils-views/views';
import {FlashList, type FlashListProps} from '@shopify/flash-list';
import {type ComponentProps, memo, type ReactElement, useCallback} from 'react';
import {View} from 'react-native';
import {FetchMoreLoader, ProductSkeletonList} from './skeletons';

type Row = readonly ProductListEntity[];
type Controls = ComponentProps<typeof ProductCard>['controls'];

/** Only a row in which something has changed is drawn again. */
const GoodsRow = memo(({row, controls}: {readonly row: Row; readonly controls: Controls}) => {
  const {styles} = useStyles(stylesheet);
  const products = row.filter(isProductLike);
  return (
    <View style={styles.row}>
      {products.map((item, place) => (
        <View key={place} style={styles.cell}>
          <ProductCard item={item} controls={controls} testID={`Product.${item.id}`} />
        </View>
      ))}
      {products.length === 1 ? <View style={styles.cell} /> : null}
    </View>
  );
});

const NO_ROWS: readonly Row[] = [];

type Props = {
  readonly state: ProductsState;
  /** More goods couldn't come; the end of the list asks for them no more by itself. */
  readonly isNextPageFailed: boolean | undefined;
  /** The same record between draws. */
  readonly controls: Controls;
  readonly texts: Readonly<Record<'failed' | 'retry', string>>;
  /** Says that there is nothing, and leads on. */
  readonly empty: Pick<ComponentProps<typeof ListEmpty>, 'title' | 'description' | 'buttonText' | 'onPress'>;
  readonly header?: ReactElement;
  readonly onRefresh: () => void;
  /** Brings all that is shown up to date. */
  readonly onRenew: () => void;
  readonly onMore: () => void;
  readonly onViewableItemsChanged: FlashListProps<Row>['onViewableItemsChanged'];
  /** What its parts are called begins with it. */
  readonly testID: string;
};

/** Goods that somebody has put together, page by page. */
export const GoodsPages = (props: Props) => {
  const {state, isNextPageFailed, controls, texts, empty, header, onRefresh, onRenew, onMore, testID} = props;
  const {styles} = useStyles(stylesheet);
  const cartHeight = useCartSheetHeightReaction();
  useRenewal(onRenew);
  const {products} = state;
  const renderItem = useCallback(
    ({item}: {readonly item: Row}) => <GoodsRow row={item} controls={controls} />,
    [controls],
  );
  const fail = (onPress: () => void, part: string) => (
    <PageBlock>
      <BlockNotice text={texts.failed} buttonText={texts.retry} onPress={onPress} testID={testID + part} />
    </PageBlock>
  );
  const instead = isLoading(products) ? (
    <ProductSkeletonList />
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
      ListEmptyComponent={instead}
      ListFooterComponent={
        isNextPageFailed ? (
          fail(onMore, 'NextPageFailed')
        ) : (
          <FetchMoreLoader isFetchingMore={isFetchingMore(products)} isHaveBottomBanner={false} />
        )
      }
      onEndReached={isNextPageFailed ? undefined : onMore}
      onEndReachedThreshold={1}
      onViewableItemsChanged={props.onViewableItemsChanged}
      refreshControl={<NativeRefreshControl refreshing={isRefreshing(products)} onRefresh={onRefresh} />}
      contentContainerStyle={{...styles.content, paddingBottom: styles.content.paddingBottom + cartHeight}}
      testID={`${testID}Products`}
    />
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  content: {paddingTop: paddings.x4, paddingBottom: paddings.x8},
  row: {
    ...components.row,
    gap: paddings.x4,
    marginBottom: SEPARATOR_PRODUCT_CARD_HEIGHT,
    paddingHorizontal: paddings.x4,
  },
  cell: {flex: 1},
  empty: {paddingVertical: paddings.x24},
}));
