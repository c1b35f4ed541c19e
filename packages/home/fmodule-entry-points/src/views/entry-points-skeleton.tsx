import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {ENTRY_POINT_HEIGHT} from './entry-point-item';

const WIDTHS = [116, 128];

/**
 * Shown until the entry points are known. It has no shimmer, which would be visible on the grey background
 * between the tiles.
 */
export const EntryPointsSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {roundings, colors} = theme;
  return (
    <View style={styles.row}>
      {WIDTHS.map(width => (
        <Rectangle
          key={width}
          width={width}
          height={ENTRY_POINT_HEIGHT}
          radius={roundings.x8}
          backgroundColor={colors.surface.surfacePrimary}
        />
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  row: {flexDirection: 'row', gap: paddings.x4, height: ENTRY_POINT_HEIGHT, paddingHorizontal: paddings.x8},
}));
