import {EPaddings} from '@lmco/dsgn-sstm';
import {ShelfRow} from '@lmco/dsgn-sstm/views';
import {GoodsCarouselSkeleton, useSmallCardWidth} from '@lmco/smodule-product-card/views';
import type {Product} from '@lmco/smodule-products';
import {memo} from 'react';
import {View} from 'react-native';
import {LiveRecommendationCard} from './recommendation-card';

type RecsRowProps = {
  readonly node: {readonly data: {readonly products: readonly Product[]}};
  readonly controls: {
    readonly openRec: (product: Product) => void;
    /** The customer has seen so many of them, from the first on. */
    readonly seeRecs: (count: number) => void;
  };
};

const place = {source: 'recommendations_cart', sourceType: 'listing'} as const;

/** A row of recommended goods among the rows of a cart: three fill its width, and the next one looks in. */
export const RecsRow = memo(({node, controls}: RecsRowProps) => {
  const width = useSmallCardWidth();
  return (
    <ShelfRow
      data={node.data.products}
      firstCount={4}
      inset={0}
      keyExtractor={getKey}
      renderItem={product => (
        <LiveRecommendationCard
          product={product}
          width={width}
          place={place}
          onCardPress={controls.openRec}
        />
      )}
      onSeen={controls.seeRecs}
      testID="CartRecommendations"
    />
  );
});

const getKey = ({id}: Product) => id;

/** The same on its way. */
export const RecsSkeletonRow = () => (
  <View style={{paddingLeft: EPaddings.x8}}>
    <GoodsCarouselSkeleton />
  </View>
);
