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
    /** Receives how many of the products the customer has seen, counted from the first. */
    readonly seeRecs: (count: number) => void;
  };
};

const place = {source: 'recommendations_cart', sourceType: 'listing'} as const;

/** A row of recommended products in the cart. Three fill its width, and the next one is partly visible. */
export const RecsRow = memo(({node, controls}: RecsRowProps) => {
  const width = useSmallCardWidth();
  return (
    <ShelfRow
      data={node.data.products}
      initialCount={4}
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

export const RecsSkeletonRow = () => (
  <View style={{paddingLeft: EPaddings.x8}}>
    <GoodsCarouselSkeleton />
  </View>
);
