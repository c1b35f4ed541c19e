import {createStyleSheet, EPaddings, ERoundings, useStyles} from '@lmco/core-theme';
import {View} from 'react-native';
import {Rectangle} from '../skeletons/shapes';
import {Skeleton} from '../skeletons/skeleton';

const Line = () => {
  const {styles} = useStyles(skeletonStylesheet);
  return (
    <View style={styles.line}>
      <Skeleton padding={EPaddings.x0} borderRadius={ERoundings.x2}>
        <Rectangle width="100%" height={20} radius={ERoundings.x2} />
      </Skeleton>
    </View>
  );
};

/** The skeleton of a filter. It blocks presses on what is below it. */
export const ExtendedFilterBlockSkeleton = () => {
  const {styles} = useStyles(skeletonStylesheet);
  return (
    <View style={styles.skeletonContainer} onStartShouldSetResponder={() => true}>
      <Line />
      <Line />
    </View>
  );
};

export const skeletonStylesheet = createStyleSheet(({paddings}) => ({
  skeletonContainer: {alignItems: 'center', gap: paddings.x4, width: 240},
  line: {width: '100%', overflow: 'hidden'},
}));
