import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {useWindowDimensions, View} from 'react-native';
import {SMALL_SCREEN_WIDTH} from '../constants';

/** As high as the entry itself, so that nothing moves under the customer's finger when that appears. */
export const EntrySkeleton = () => {
  const {styles} = useStyles(stylesheet);
  const size = useWindowDimensions().width <= SMALL_SCREEN_WIDTH ? 52 : 70;
  return (
    <PageBlock>
      <Skeleton padding={0}>
        <View style={styles.texts}>
          <Rectangle width={160} height={20} borderRadius={8} />
          <Rectangle width={190} height={14} borderRadius={6} />
        </View>
        <View style={styles.pictures}>
          {[0, 1, 2].map(index => (
            <Rectangle key={index} width={size} height={size} borderRadius={12} />
          ))}
        </View>
      </Skeleton>
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  texts: {height: 42, justifyContent: 'space-between', marginBottom: paddings.x6},
  pictures: {...components.row, gap: paddings.x4},
}));
