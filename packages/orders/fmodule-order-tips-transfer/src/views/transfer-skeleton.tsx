/*
 * Draws placeholder shapes: a centred person at the top, then a block with chips, then a block
 * with a single bar. It takes no props and keeps no state. The circle follows the shared
 * `PARTNER_IMAGE_SIZE`, while the other sizes are fixed numbers that have to be adjusted by hand
 * when the real layout changes.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Circle, PageBlock, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {PARTNER_IMAGE_SIZE} from './measures';

/** As wide as three amounts and the button for another one, so that they take as many lines. */
const CHIP_WIDTHS = [67, 74, 72, 121];

/** Skeleton of the photo, the name, the amounts and the card. */
export const TransferSkeleton = () => {
  // `stylesheet` is a constant declared further down. That works because this line runs at render
  // time, after the whole module has been evaluated.
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.page}>
      <View style={styles.person}>
        <Skeleton padding={0}>
          <Circle radius={PARTNER_IMAGE_SIZE / 2} />
          <Rectangle width={120} height={28} radius={8} marginTop={12} />
          <Rectangle width={240} height={20} radius={6} />
          <Rectangle width={240} height={40} radius={8} marginTop={4} />
        </Skeleton>
      </View>
      <PageBlock style={styles.block}>
        <Skeleton padding={0}>
          <Rectangle width={100} height={40} radius={6} />
          <View style={styles.chips}>
            {CHIP_WIDTHS.map((width, index) => (
              <Rectangle key={index} width={width} height={48} radius={24} />
            ))}
          </View>
          <Rectangle width="100%" height={40} radius={8} />
        </Skeleton>
      </PageBlock>
      <PageBlock style={styles.block}>
        <Skeleton padding={0}>
          <Rectangle width="100%" height={44} radius={8} />
        </Skeleton>
      </PageBlock>
    </View>
  );
};

/**
 * The four chips take 67 + 74 + 72 + 121 = 334 plus three gaps, and `flexWrap` moves those that
 * don't fit to the next line.
 */
const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  page: {flex: 1, gap: paddings.x4},
  person: {
    ...components.hidden,
    alignItems: 'center',
    gap: paddings.x2,
    paddingBottom: paddings.x8,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: paddings.x4},
  block: {...components.hidden, gap: paddings.x8},
}));
