/*
 * Draws the loaded products as a recycled list of rows, with the header above them and a loader or
 * retry notice below. The rows come ready-made from the paginator's chunks, so this code decides
 * only what is shown in place of missing rows and when the next page is asked for. User actions go
 * out through `controls`, and the results come back in `state`.
 */
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, ListEmpty, NativeRefreshControl, PageBlock} from '@lmco/dsgn-sstm/views';
import {FetchMoreLoader, ListEmptySkeleton} from '@lmco/fmodule-products-list/views';
import {useCartSheetHeightReaction} from '@lmco/smodule-cart-bottom-sheet/views';
import {SEPARATOR_PRODUCT_CARD_HEIGHT} from '@lmco/smodule-product-card';
import {ProductCard} from '@lmco/smodule-product-card/views';
import type {ProductListEntity} from '@lmco/smodule-product-list-paginator';
import {getProductsData, isProductLike, keyExtractor} from '@lmco/smodule-product-list-paginator';
import {isEmptyError, isFetchingMore, isLoading, isRefreshing} from '@lmco/utils-paginator';
import {FlashList} from '@shopify/flash-list';
import {memo, type ReactElement, useCallback} from 'react';
import {View} from 'react-native';
import type {ProductSelectionState} from '../state';
import {t} from '../texts';
import type {Controls} from './use-controls';

/**
 * One chunk of the paginator, drawn as one line of cards.
 */
type Row = readonly ProductListEntity[];

/** Only a row in which something has changed is drawn again. */
const GoodsRow = memo(({row, controls}: {readonly row: Row; readonly controls: Controls}) => {
  const {styles} = useStyles(stylesheet);
  // A row may also hold entities that aren't products, and these get no card. Cards are keyed by
  // place, so a recycled row reuses its card views. A lone product gets an empty cell beside it,
  // which keeps it at half the width instead of the full one.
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

/**
 * One shared array, so that `data` keeps the same reference between renders while nothing is
 * loaded.
 */
const NO_ROWS: readonly Row[] = [];

type Props = {
  readonly state: ProductSelectionState;
  readonly controls: Controls;
  readonly header: ReactElement;
};

/** The goods of a selection, page by page. */
export const ProductList = ({state, controls, header}: Props) => {
  const {styles} = useStyles(stylesheet);
  // Added to the bottom padding of the list, so the last row can be scrolled clear of the cart
  // sheet.
  const cartHeight = useCartSheetHeightReaction();
  const {products, isNextPageFailed} = state;
  // Stays the same function until `controls` changes. `GoodsRow` compares `controls` as well, so a
  // new object on each render would draw every visible row again.
  const renderItem = useCallback(
    ({item}: {readonly item: Row}) => <GoodsRow row={item} controls={controls} />,
    [controls],
  );
  // The list shows this only when it has no rows. The order matters: loading and a failed first
  // page are ruled out first, so the last case means the answer held no products.
  const instead = isLoading(products) ? (
    <ListEmptySkeleton />
  ) : isEmptyError(products) ? (
    <PageBlock>
      <BlockNotice
        text={t('failed')}
        buttonText={t('retry')}
        onPress={controls.onRefresh}
        testID="SelectionFailed"
      />
    </PageBlock>
  ) : (
    <PageBlock style={styles.empty}>
      <ListEmpty
        emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
        title={t('empty.title')}
        description={t('empty.description')}
        buttonText={t('empty.button')}
        onPress={controls.onNavigateToSearch}
        prefixTestID="SelectionEmpty"
      />
    </PageBlock>
  );
  // After a failed page `onEndReached` is switched off. Otherwise, with the customer still at the
  // end of the list, the request could be repeated over and over. The button in the footer asks
  // for the page again, and starting that request clears `isNextPageFailed`, which brings back the
  // loader and the automatic loading.
  return (
    <FlashList
      data={getProductsData(state)?.chunks ?? NO_ROWS}
      renderItem={renderItem}
      keyExtractor={keyExtractor}
      ListHeaderComponent={header}
      ListEmptyComponent={instead}
      ListFooterComponent={
        isNextPageFailed ? (
          <PageBlock>
            <BlockNotice
              text={t('failed')}
              buttonText={t('retry')}
              onPress={controls.fetchMore}
              testID="SelectionNextPageFailed"
            />
          </PageBlock>
        ) : (
          <FetchMoreLoader isFetchingMore={isFetchingMore(products)} isHaveBottomBanner={false} />
        )
      }
      onEndReached={isNextPageFailed ? undefined : controls.fetchMore}
      onEndReachedThreshold={1}
      onViewableItemsChanged={controls.onViewableItemsUpdateHandler}
      refreshControl={
        <NativeRefreshControl refreshing={isRefreshing(products)} onRefresh={controls.onRefresh} />
      }
      contentContainerStyle={{...styles.content, paddingBottom: styles.content.paddingBottom + cartHeight}}
      testID="SelectionProducts"
    />
  );
};

/**
 * `flex: 1` shares a row equally among its cells, whether there are two or three.
 * `content.paddingBottom` must remain a number, because the list adds the height of the cart sheet
 * to it.
 */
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
