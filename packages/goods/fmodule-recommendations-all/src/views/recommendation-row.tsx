import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {GoodsCardSkeleton, HeartGoodsCard, PlacedOrderContext} from '@lmco/smodule-product-card/views';
import type {Product} from '@lmco/smodule-products';
import {memo, useContext} from 'react';
import {View} from 'react-native';
import type {RecommendationProduct} from '../state';

export type RecommendationControls = {
  readonly onPress: (product: Product) => void;
  readonly onPlusPress: (product: Product) => void;
  readonly onMinusPress: (product: Product) => void;
  readonly onAmountPress: (product: Product) => void;
  readonly onFavoritePress: (product: Product) => void;
};

type Props = {
  readonly row: readonly RecommendationProduct[];
  readonly controls: RecommendationControls;
};

/** Cards side by side, as in other lists of products. */
export const RecommendationRow = memo(({row, controls}: Props) => {
  const {styles} = useStyles(stylesheet);
  const isAgeConfirmed = !useCheckAdult();
  // When products are added to a placed order, the quantity in the cart doesn't matter.
  const isForOrder = useContext(PlacedOrderContext);
  return (
    <View style={styles.row}>
      {row.map(product => (
        <View key={product.uniqKey} style={styles.cell}>
          <HeartGoodsCard
            {...controls}
            product={product}
            productBadges={product.productBadges}
            packs={isForOrder ? 0 : (product.lineItem?.packs ?? 0)}
            total={product.lineItem?.total}
            isAgeConfirmed={isAgeConfirmed}
            testID={`Recommendation.${product.id}`}
          />
        </View>
      ))}
      {row.length === 1 ? <View style={styles.cell} /> : null}
    </View>
  );
});

export const RecommendationCardSkeleton = GoodsCardSkeleton;

export const RecommendationSkeletonRow = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      {[0, 1].map(place => (
        <View key={place} style={styles.cell}>
          <RecommendationCardSkeleton />
        </View>
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.row, gap: paddings.x4, paddingHorizontal: paddings.x4, paddingBottom: paddings.x4},
  cell: {flex: 1},
}));
