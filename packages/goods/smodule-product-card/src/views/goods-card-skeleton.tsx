import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {type DimensionValue, View} from 'react-native';
import {GOODS_CARD_HEIGHT, GOODS_PHOTO_HEIGHT} from '../measures';

type Props = {
  readonly width?: DimensionValue;
  readonly height?: number | undefined;
  readonly photoHeight?: number;
};

/** Skeleton of a card, with the same shapes, so that nothing jumps. */
export const GoodsCardSkeleton = memo((props: Props) => {
  const {width = '100%', height = GOODS_CARD_HEIGHT, photoHeight = GOODS_PHOTO_HEIGHT} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.card, {width, height}]}>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={photoHeight} radius={16} />
        <View style={[styles.lines, {height: height - photoHeight - BUTTON_AND_PADDING_HEIGHT}]}>
          <Rectangle width="100%" height={18} radius={4} />
          <Rectangle width="75%" height={18} radius={4} />
        </View>
        <Rectangle width="100%" height={40} radius={20} />
      </Skeleton>
    </View>
  );
});

/** The price button, and the padding of the card. */
const BUTTON_AND_PADDING_HEIGHT = 48;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  card: {
    ...components.hidden,
    padding: paddings.x2,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  lines: {gap: paddings.x2, paddingTop: paddings.x4},
}));
