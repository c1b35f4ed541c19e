import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

/** Of one retailer in a row of them. */
export const CARD_WIDTH = 150;
export const CARD_HEIGHT = 100;

export const RETAILER_HEIGHT_ROW = 48;
export const RETAILER_BOTTOM_MARGIN = 12;
const PRODUCT_HEIGHT = 168;
/** A retailer with a row of its products. */
export const MAX_HEIGHT_RETAILER_CARD = RETAILER_HEIGHT_ROW + RETAILER_BOTTOM_MARGIN + PRODUCT_HEIGHT + 24;

export const SkeletonsRetailerRow = memo(() => {
  const {styles, theme} = useStyles(stylesheet);
  const rounding = theme.roundings.x4;
  return (
    <View style={styles.row}>
      <Skeleton padding={0}>
        <Rectangle width={RETAILER_HEIGHT_ROW} height={RETAILER_HEIGHT_ROW} borderRadius={rounding} />
        <View style={styles.rest}>
          <Rectangle width="100%" height={RETAILER_HEIGHT_ROW} borderRadius={rounding} />
        </View>
      </Skeleton>
    </View>
  );
});

const THREE = [0, 1, 2];

/** Three products side by side. */
export const SkeletonCarousel = memo(({testID}: {readonly testID?: string}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.row} testID={testID}>
      <Skeleton padding={0}>
        {THREE.map(place => (
          <View key={place} style={styles.rest}>
            <Rectangle width="100%" height={PRODUCT_HEIGHT} borderRadius={theme.roundings.x8} />
          </View>
        ))}
      </Skeleton>
    </View>
  );
});

export const SkeletonRetailerCard = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.card}>
      <SkeletonsRetailerRow />
      <SkeletonCarousel />
    </View>
  );
});

export const RetailerCardSkeleton = memo(() => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.retailer}>
      <Skeleton padding={0} borderRadius={theme.roundings.x6}>
        <Rectangle width={CARD_WIDTH} height={CARD_HEIGHT} borderRadius={theme.roundings.x6} />
      </Skeleton>
    </View>
  );
});

export const RetailerCarouselSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.carousel}>
      {THREE.map(place => (
        <RetailerCardSkeleton key={place} />
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  row: {...components.row, gap: paddings.x4, width: '100%'},
  rest: {flex: 1},
  card: {
    height: MAX_HEIGHT_RETAILER_CARD,
    padding: 12,
    gap: RETAILER_BOTTOM_MARGIN,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  retailer: {width: CARD_WIDTH, height: CARD_HEIGHT, marginRight: paddings.x4},
  carousel: {...components.row, ...components.hidden},
}));
