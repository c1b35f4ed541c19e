/*
 * Draws a block of recommended goods as a shelf, either bare or framed with a title, and a
 * skeleton of it. Presses and views leave as messages through dispatch, while the block and the
 * counts in the cart come in by props, so no state is kept here. The framed version wraps the bare
 * one and passes its props on whole.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Rectangle, ShelfRow, Skeleton} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {GoodsCarouselSkeleton, useSmallCardWidth} from '@lmco/smodule-product-card/views';
import type {RecsLineItemsInfo} from '@lmco/smodule-recommendations';
import {memo, useEffect, useMemo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {RecommendationBlock} from '../state';
import {getRemainingCountRecs} from '../state';
import {t} from '../texts';
import {BlockMoreRecommendationsComponent} from './more-tile';
import {RecommendationCard} from './recommendation-card';

export type RecommendationCarouselProps = {
  readonly block: RecommendationBlock;
  readonly lineItemsInfo: RecsLineItemsInfo;
  readonly dispatch: (message: Msg) => void;
  readonly testID?: string | undefined;
};

/**
 * The handlers depend on the block's id and name, not on the block object. When more products
 * arrive in a new object, the same functions are handed out again.
 */
const useControls = ({block, dispatch}: Pick<RecommendationCarouselProps, 'block' | 'dispatch'>) => {
  const {blockId, name} = block;
  return useMemo(
    () => ({
      cards: {
        addOne: product => dispatch(msgs.plusPressed(product)),
        removeOne: product => dispatch(msgs.minusPressed(product)),
        onCardPress: product => dispatch(msgs.productPressed(product)),
      } satisfies Partial<Parameters<typeof RecommendationCard>[0]>,
      openAll: () => dispatch(msgs.morePressed({blockId, title: name})),
      see: (count: number) => dispatch(msgs.itemsViewed({blockId, count})),
    }),
    [blockId, name, dispatch],
  );
};

/** The cards of a block, side by side, without a frame. */
export const RecBlockCarousel = memo((props: RecommendationCarouselProps) => {
  const {block, lineItemsInfo, dispatch, testID} = props;
  const isAgeConfirmed = !useCheckAdult();
  const {cards, openAll, see} = useControls(props);
  const width = useSmallCardWidth();
  // The same count decides twice: above zero it adds the closing tile here, and in the framed
  // version it makes the heading pressable. At zero neither leads further.
  const rest = getRemainingCountRecs(block);
  const {blockId} = block;
  // Sent after the first render and again if the id changes, but not when only the products of the
  // block do.
  useEffect(() => dispatch(msgs.blockViewed(blockId)), [blockId, dispatch]);
  return (
    <ShelfRow
      data={block.products}
      firstCount={4}
      keyExtractor={getKey}
      renderItem={product => (
        <RecommendationCard
          {...cards}
          product={product}
          count={lineItemsInfo[product.id]?.packs ?? 0}
          total={lineItemsInfo[product.id]?.total}
          isAgeConfirmed={isAgeConfirmed}
          width={width}
        />
      )}
      footer={
        rest > 0 ? (
          <BlockMoreRecommendationsComponent
            text={t('moreProducts', {count: rest})}
            onPress={openAll}
            testID={testID}
          />
        ) : null
      }
      onSeen={see}
      testID={testID}
    />
  );
});

/**
 * Kept outside the component so that the shelf gets the same function on every render.
 */
const getKey = ({id}: {readonly id: string}) => id;

/** A block of recommendations as an island of a page. */
export const RecommendationCarousel = memo((props: RecommendationCarouselProps) => {
  const {block, testID} = props;
  const {openAll} = useControls(props);
  return (
    <PageBlock
      title={block.name}
      isShelf
      onMorePress={getRemainingCountRecs(block) > 0 ? openAll : undefined}
      testID={testID}
    >
      <RecBlockCarousel {...props} />
    </PageBlock>
  );
});

/**
 * The grey bar is 20 high inside a title box of 32, centred, which leaves 6 above and below it.
 */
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
  title: {justifyContent: 'center', height: 32, marginBottom: paddings.x8},
}));
