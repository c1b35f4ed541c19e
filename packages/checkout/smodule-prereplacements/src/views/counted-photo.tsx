import type {PictureSource} from '@lmco/dsgn-sstm';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {ProductCountShield} from './product-count-shield';

type Props = {
  /** Must be the same object in each render. */
  readonly source: PictureSource | undefined;
  /** The product is sold out. */
  readonly isFaded?: boolean;
  readonly isCounted: boolean;
  readonly count: number;
  /** Replaces the count: weighed goods have kilograms. */
  readonly countText?: string | undefined;
};

const SIZE = 48;
const RADIUS = 8;
/** The size of the photo if there is a count above it. */
const PHOTO_SIZE_WITH_COUNT = 38;
/** At this scale, the corner of the photo fills the tile with its background. */
const BACKGROUND_SCALE = 10;

/**
 * A small photo of an ordered product. If it has a count, the photo is smaller and lower, so that the count
 * doesn't cover the product.
 */
export const CountedPhoto = memo(({source, isFaded = false, isCounted, count, countText}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (!isCounted) return <Photo source={source} width={SIZE} radius={RADIUS} isFaded={isFaded} />;
  return (
    <View style={styles.tile}>
      <View style={styles.ground}>
        <Photo source={source} width={SIZE} radius={0} />
      </View>
      <View style={styles.goods}>
        <Photo source={source} width={PHOTO_SIZE_WITH_COUNT} radius={0} isFaded={isFaded} />
      </View>
      <ProductCountShield count={count} countText={countText} />
    </View>
  );
});

const stylesheet = createStyleSheet(({components}) => ({
  tile: {...components.hidden, width: SIZE, height: SIZE, borderRadius: RADIUS},
  ground: {position: 'absolute', transformOrigin: 'top left', transform: [{scale: BACKGROUND_SCALE}]},
  goods: {position: 'absolute', bottom: 0, left: (SIZE - PHOTO_SIZE_WITH_COUNT) / 2},
}));
