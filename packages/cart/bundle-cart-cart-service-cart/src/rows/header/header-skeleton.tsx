import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Circle, Rectangle} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

const HEIGHT = 32;

/** Skeleton of the small header of a store's cart. A shimmer would be visible only between its white shapes. */
export const UpdatedSmallHeaderSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {surfacePrimary} = theme.colors.surface;
  return (
    <View style={styles.row}>
      <Rectangle width={176} height={HEIGHT} radius={HEIGHT / 2} backgroundColor={surfacePrimary} />
      <View style={styles.actions}>
        <Circle radius={HEIGHT / 2} backgroundColor={surfacePrimary} />
        <Circle radius={HEIGHT / 2} backgroundColor={surfacePrimary} />
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAISB, height: 48, paddingHorizontal: paddings.x8},
  actions: {...components.row, gap: paddings.x4},
}));
