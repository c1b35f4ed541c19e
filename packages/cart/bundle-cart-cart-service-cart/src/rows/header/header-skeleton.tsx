import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

const BAR_WIDTHS = [128, 80];
const RADIUS = 8;

/** Skeleton of the small header of a store's cart. */
export const UpdatedSmallHeaderSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Skeleton padding={0} borderRadius={RADIUS}>
        {BAR_WIDTHS.map(maxWidth => (
          <View key={maxWidth} style={[styles.bar, {maxWidth}]}>
            <Rectangle width="100%" height={18} radius={RADIUS} />
          </View>
        ))}
      </Skeleton>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAISB, height: 41, gap: paddings.x6, paddingHorizontal: paddings.x8},
  bar: {flex: 1},
}));
