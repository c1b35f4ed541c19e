import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle} from '@lmco/dsgn-sstm/views';
import {RestaurantCardSkeletonContent} from '@lmco/fmodule-restaurants/views';
import {memo} from 'react';
import {View} from 'react-native';
import {SHELF_COVER_HEIGHT} from './measures';

const Card = () => (
  <View style={useStyles(stylesheet).styles.card}>
    <RestaurantCardSkeletonContent
      isOrderedShelf
      height={SHELF_COVER_HEIGHT}
      lineHeight={22}
      panelPaddingTop={8}
      panelPaddingBottom={4}
    />
  </View>
);

/** As high as the shelf itself. */
export const OrderedShelfSkeleton = memo(() => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.shelf} testID="OrderedShelfSkeleton">
      <Rectangle width={216} height={24} radius={theme.roundings.x4} marginTop={4} marginBottom={16} />
      <View style={styles.cards}>
        <Card />
        <Card />
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  shelf: {
    ...components.hidden,
    // The texts of real cards are a little lower than their skeletons, so the height is fixed. Otherwise the
    // content below would move.
    height: SHELF_COVER_HEIGHT + 121,
    marginBottom: paddings.x4,
    paddingVertical: paddings.x8,
    paddingLeft: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  card: {width: 188},
  // The second card continues beyond the edge of the screen.
  cards: {...components.row, gap: paddings.x6},
}));
