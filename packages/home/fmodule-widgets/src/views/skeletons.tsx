import {createStyleSheet, ERoundings, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton, Square} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {CAPTION_HEIGHT, PILL_HEIGHT, TILE_SIZE} from './measures';
import {RedesignIsland} from './redesign-island';

export const WidgetsOnStoreScreenSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.bar}>
      <Skeleton padding={0}>
        <Rectangle height={PILL_HEIGHT} radius={ERoundings.x6} />
      </Skeleton>
    </View>
  );
};

const TILES = [0, 1, 2, 3];

export const RedesignWidgetsOnStoreScreenSkeleton = ({isUpPlace}: {readonly isUpPlace: boolean}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <RedesignIsland isUpPlace={isUpPlace}>
      <View style={styles.tiles}>
        <Skeleton padding={0}>
          {TILES.map(tile => (
            <View key={tile} style={styles.tile}>
              <Square width={TILE_SIZE} radius={ERoundings.x6} />
              <Rectangle width={TILE_SIZE} height={CAPTION_HEIGHT} radius={ERoundings.x6} />
            </View>
          ))}
        </Skeleton>
      </View>
    </RedesignIsland>
  );
};

const stylesheet = createStyleSheet(({paddings, roundings}) => ({
  bar: {
    overflow: 'hidden',
    marginTop: paddings.x6,
    marginHorizontal: paddings.x8,
    marginBottom: paddings.x4,
    borderRadius: roundings.x6,
  },
  tiles: {flexDirection: 'row', justifyContent: 'center'},
  tile: {gap: paddings.x2, marginHorizontal: paddings.x8, marginBottom: paddings.x4},
}));
