import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Rectangle, ShelfRow, Skeleton} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {GoodsCarouselSkeleton, PlacedOrderContext, useSmallCardWidth} from '@lmco/smodule-product-card/views';
import {useIsForPlacedOrder} from '@lmco/smodule-product-operations/views';
import type {Product} from '@lmco/smodule-products';
import type {RecommendedProduct, RecsBlockId, RecsLineItemsInfo} from '@lmco/smodule-recommendations';
import {Seen} from '@lmco/utils-views/views';
import {memo, useMemo} from 'react';
import {type ColorValue, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {RecommendationBlock} from '../state';
import {getRemainingCountRecs} from '../state';
import {t} from '../texts';
import {BlockMoreRecommendationsComponent} from './more-tile';
import {RecommendationCard} from './recommendation-card';

/** The appearance of a block that isn't a separate card on a screen. */
export type RecsAppearance = {
  readonly shouldShowTitle?: boolean;
  readonly withButtonShowAll?: boolean;
  /** The cards are a grid that fills a bottom sheet, which already scrolls. */
  readonly isBottomSheetList?: boolean;
  readonly backgroundColor?: ColorValue | undefined;
  /** Handles a press on the plus, if the product is added to an order that is already placed. */
  readonly onAddToOrder?:
    | ((product: Product, index: number, blockId: RecsBlockId, blockName: string) => void)
    | undefined;
};

export type RecommendationCarouselProps = RecsAppearance & {
  readonly block: RecommendationBlock;
  readonly lineItemsInfo: RecsLineItemsInfo;
  readonly dispatch: (message: Msg) => void;
  readonly testID?: string | undefined;
};

const useControls = ({block, dispatch, onAddToOrder}: RecommendationCarouselProps) => {
  const {blockId, name, products} = block;
  const cards = useMemo(
    () => ({
      addOne: (product: Product) =>
        onAddToOrder
          ? onAddToOrder(
              product,
              products.findIndex(({id}) => id === product.id),
              blockId,
              name,
            )
          : dispatch(msgs.plusPressed(product)),
      removeOne: (product: Product) => dispatch(msgs.minusPressed(product)),
      onCardPress: (product: Product) => dispatch(msgs.productPressed(product)),
    }),
    [blockId, name, products, dispatch, onAddToOrder],
  );
  return {cards, openAll: () => dispatch(msgs.morePressed({blockId, title: name}))};
};

/** The cards of a block in a row, without a frame. */
export const RecBlockCarousel = memo((props: RecommendationCarouselProps) => {
  const {block, lineItemsInfo, dispatch, testID, withButtonShowAll = true, isBottomSheetList = false} = props;
  const {styles} = useStyles(stylesheet);
  const isAgeConfirmed = !useCheckAdult();
  const {cards, openAll} = useControls(props);
  const width = useSmallCardWidth();
  const rest = withButtonShowAll ? getRemainingCountRecs(block) : 0;
  const {blockId, products} = block;
  const see = (count: number) => {
    dispatch(msgs.blockViewed(blockId));
    dispatch(msgs.itemsViewed({blockId, count}));
  };
  // When products are added to a placed order, the quantity in the cart doesn't matter.
  const isForOrder = useIsForPlacedOrder(products[0]?.storeId) || props.onAddToOrder !== undefined;
  const inCart = isForOrder ? {} : lineItemsInfo;
  const renderItem = (product: RecommendedProduct) => (
    <RecommendationCard
      {...cards}
      key={product.id}
      product={product}
      count={inCart[product.id]?.packs ?? 0}
      total={inCart[product.id]?.total}
      isAgeConfirmed={isAgeConfirmed}
      width={width}
    />
  );
  const more =
    rest > 0 ? (
      <BlockMoreRecommendationsComponent
        text={t('moreProducts', {count: rest})}
        onPress={openAll}
        testID={testID}
      />
    ) : null;
  return (
    <PlacedOrderContext value={isForOrder}>
      {isBottomSheetList ? (
        <Seen onSeen={() => see(products.length)} style={styles.grid} testID={testID}>
          {products.map(renderItem)}
          {more}
        </Seen>
      ) : (
        <ShelfRow
          data={products}
          initialCount={4}
          keyExtractor={getKey}
          renderItem={renderItem}
          footer={more}
          onSeen={see}
          testID={testID}
        />
      )}
    </PlacedOrderContext>
  );
});

const getKey = ({id}: Pick<Product, 'id'>) => id;

/** A block of recommendations as a separate card on a screen. */
export const RecommendationCarousel = memo((props: RecommendationCarouselProps) => {
  const {block, testID, shouldShowTitle = true, withButtonShowAll = true, backgroundColor} = props;
  const {openAll} = useControls(props);
  const hasMore = withButtonShowAll && getRemainingCountRecs(block) > 0;
  return (
    <PageBlock
      title={shouldShowTitle ? block.name : undefined}
      isShelf
      onMorePress={hasMore ? openAll : undefined}
      style={backgroundColor === undefined ? undefined : {backgroundColor}}
      testID={testID}
    >
      <RecBlockCarousel {...props} />
    </PageBlock>
  );
});

export const RecommendationSkeletonCarousel = () => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PageBlock testID="RecommendationsSkeleton">
      <View style={styles.title}>
        <Skeleton padding={0}>
          <Rectangle width={200} height={20} radius={theme.roundings.x4} />
        </Skeleton>
      </View>
      <GoodsCarouselSkeleton />
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  grid: {flexDirection: 'row', flexWrap: 'wrap', gap: paddings.x4},
  title: {justifyContent: 'center', height: 32, marginBottom: paddings.x8},
}));
