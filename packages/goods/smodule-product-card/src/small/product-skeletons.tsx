import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton, Square} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT} from '../measures';
import {GoodsCardSkeleton} from '../views/goods-card-skeleton';

export type ListProductSkeletonProps = {
  readonly paddingVertical?: number;
  readonly paddingHorizontal?: number;
};

/** One of two that stand in a row of a list. */
export const ListProductSkeleton = memo((props: ListProductSkeletonProps) => {
  const {paddingVertical = 0, paddingHorizontal = 0} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.half, {paddingVertical, paddingHorizontal}]}>
      <View style={styles.cell}>
        <GoodsCardSkeleton />
      </View>
    </View>
  );
});

/** A tile of any width: its photo, four lines and a button. */
export const ProductSkeleton = memo(({width}: {readonly width: number}) => {
  const {styles, theme} = useStyles(stylesheet);
  const radius = theme.roundings.x2;
  return (
    <View style={{width}}>
      <Skeleton padding={0}>
        <Square width={width} radius={theme.roundings.x6} />
        <View style={styles.lines}>
          <Rectangle width="80%" height={16} radius={radius} />
          <Rectangle width="100%" height={12} radius={radius} />
          <Rectangle width="80%" height={12} radius={radius} />
          <Rectangle width="40%" height={12} radius={radius} />
        </View>
        <Rectangle width="100%" height={40} radius={theme.roundings.Rounded} />
      </Skeleton>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  half: {width: '50%', marginBottom: paddings.x4},
  cell: {maxWidth: '100%', height: DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT, paddingHorizontal: paddings.x2},
  lines: {
    gap: paddings.x3,
    marginVertical: paddings.x4,
    paddingVertical: paddings.x1,
    paddingHorizontal: paddings.x3,
  },
}));
