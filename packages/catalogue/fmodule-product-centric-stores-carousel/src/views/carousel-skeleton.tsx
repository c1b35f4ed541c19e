import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {PICTURE_HEIGHT, TILE_WIDTH} from './measures';

const TILE_KEYS = ['first', 'second', 'third', 'fourth'];

export const CarouselSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {x4, x8} = theme.roundings;
  return (
    <View style={styles.island}>
      <Skeleton padding={0}>
        <View style={styles.title}>
          <Rectangle width={180} height={16} radius={x4} />
        </View>
        <View style={styles.row}>
          {TILE_KEYS.map(tile => (
            <View key={tile} style={styles.tile}>
              <Rectangle width={TILE_WIDTH} height={PICTURE_HEIGHT} radius={x8} />
              <Rectangle width={64} height={14} radius={x4} />
              <Rectangle width={44} height={14} radius={x4} />
            </View>
          ))}
        </View>
      </Skeleton>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  island: {
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  title: {marginTop: 16, marginBottom: 12},
  row: {flexDirection: 'row', justifyContent: 'space-between'},
  tile: {alignItems: 'center', gap: paddings.x2},
}));
