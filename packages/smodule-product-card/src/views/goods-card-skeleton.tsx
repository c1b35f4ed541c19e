/*
 * Draws a placeholder out of a photo block, two text bars and a bar at the bottom, with the card
 * and photo heights taken from `../measures`. Only the width is up to the caller, and it fills the
 * parent by default.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {type DimensionValue, View} from 'react-native';
import {GOODS_CARD_HEIGHT, GOODS_PHOTO_HEIGHT} from '../measures';

/** Stands where a card will be: the same shapes, so nothing jumps. */
export const GoodsCardSkeleton = memo(({width = '100%'}: {readonly width?: DimensionValue}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.card, {width}]}>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={GOODS_PHOTO_HEIGHT} radius={16} />
        <View style={styles.lines}>
          <Rectangle width="100%" height={18} radius={4} />
          <Rectangle width="75%" height={18} radius={4} />
        </View>
        <Rectangle width="100%" height={40} radius={20} />
      </Skeleton>
    </View>
  );
});

/**
 * `lines` has a fixed height of 90, more than its two 18-high bars fill, so the bar under it
 * doesn't move with the text.
 */
const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  card: {
    ...components.hidden,
    height: GOODS_CARD_HEIGHT,
    padding: paddings.x2,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  lines: {gap: paddings.x2, height: 90, paddingTop: paddings.x4},
}));
