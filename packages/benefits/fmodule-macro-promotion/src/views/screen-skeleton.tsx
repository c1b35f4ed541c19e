import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {ProductShelfSkeleton} from '@lmco/fmodule-shelves/views';
import {View} from 'react-native';

/** The skeleton of a page whose layout isn't known yet: a title, text, and shelves below. */
export const ScreenSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const radius = theme.roundings.x4;
  return (
    <View style={styles.page}>
      <View style={styles.text}>
        <Skeleton padding={0}>
          <Rectangle width="62%" height={28} radius={radius} />
          <Rectangle width="100%" height={16} radius={radius} marginTop={16} />
          <Rectangle width="84%" height={16} radius={radius} marginTop={8} />
        </Skeleton>
      </View>
      <ProductShelfSkeleton />
      <ProductShelfSkeleton />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  page: {...components.hidden, flex: 1},
  text: {marginHorizontal: paddings.x8, marginBottom: paddings.x8},
}));
