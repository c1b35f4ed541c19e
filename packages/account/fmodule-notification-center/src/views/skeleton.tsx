import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Rectangle, Skeleton as Shimmer} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

const TITLES = [168, 132, 196, 148, 180];

/** The first day of a list that is on its way. */
export const Skeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock testID="NotificationsSkeleton">
      <Shimmer padding={0}>
        <View style={styles.rows}>
          <Rectangle width={96} height={24} radius={8} />
          {TITLES.map(width => (
            <View key={width} style={styles.row}>
              <Rectangle width={width} height={16} radius={8} />
              <Rectangle width="80%" height={14} radius={7} />
            </View>
          ))}
        </View>
      </Shimmer>
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  rows: {gap: paddings.x10},
  row: {gap: paddings.x3},
}));
