import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton, Square} from '@lmco/dsgn-sstm/views';
import {GoodsCarouselSkeleton} from '@lmco/smodule-product-card/views';
import {memo} from 'react';
import {View} from 'react-native';

/** Skeleton of a shelf of products. */
export const ProductShelfSkeleton = memo(({testID}: {readonly testID?: string}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.goods} testID={testID}>
      <Skeleton padding={0}>
        <View style={styles.goodsHeader}>
          <Square width={44} radius={theme.roundings.x8} />
          <Rectangle width={216} height={24} radius={theme.roundings.x4} />
        </View>
      </Skeleton>
      <GoodsCarouselSkeleton />
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  goods: {
    ...components.hidden,
    marginBottom: paddings.x6,
    padding: paddings.x8,
    borderRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
  goodsHeader: {...components.rowAI, gap: paddings.x6, paddingBottom: paddings.x6},
}));
