import type {PictureSource} from '@lmco/dsgn-sstm';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {ProductCountShield} from './product-count-shield';

type Props = {
  /** Keep the record the same between draws. */
  readonly source: PictureSource | undefined;
  /** Sold out. */
  readonly isFaded?: boolean;
  readonly isCounted: boolean;
  readonly count: number;
  /** In place of the count: weighed goods have kilograms. */
  readonly countText?: string | undefined;
};

const SIZE = 48;
const RADIUS = 8;
/** Of the photo, so that it clears the count above it. */
const LOWERED = 38;
/** So many times larger, the photo's corner fills the tile with its ground. */
const GROUND = 10;

/** Goods of an order at a glance. A count covers none of them: under it they are drawn smaller and lower. */
export const CountedPhoto = memo(({source, isFaded = false, isCounted, count, countText}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (!isCounted) return <Photo source={source} width={SIZE} radius={RADIUS} isFaded={isFaded} />;
  return (
    <View style={styles.tile}>
      <View style={styles.ground}>
        <Photo source={source} width={SIZE} radius={0} />
      </View>
      <View style={styles.goods}>
        <Photo source={source} width={LOWERED} radius={0} isFaded={isFaded} />
      </View>
      <ProductCountShield count={count} countText={countText} />
    </View>
  );
});

const stylesheet = createStyleSheet(({components}) => ({
  tile: {...components.hidden, width: SIZE, height: SIZE, borderRadius: RADIUS},
  ground: {position: 'absolute', transformOrigin: 'top left', transform: [{scale: GROUND}]},
  goods: {position: 'absolute', bottom: 0, left: (SIZE - LOWERED) / 2},
}));
