import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton, Square} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {SKELETON_HEIGHT} from '../rows';

const WishlistSkeletonItem = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <Skeleton padding={0}>
      <View style={styles.row}>
        <Square width={88} radius={12} />
        <View style={styles.texts}>
          <Rectangle width={160} height={18} radius={12} />
          <Rectangle width={60} height={18} radius={12} />
        </View>
      </View>
    </Skeleton>
  );
};

export const WishlistSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.column} testID="WishlistSkeleton">
      {['first', 'second', 'third', 'fourth'].map(key => (
        <WishlistSkeletonItem key={key} />
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  column: {...components.hidden, height: SKELETON_HEIGHT, gap: paddings.x10, padding: paddings.x8},
  row: {...components.row, gap: paddings.x6},
  texts: {gap: paddings.x4},
}));
