import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Rectangle, Skeleton as Shimmer} from '@lmco/dsgn-sstm/views';
import {useIsTakingLong} from '@lmco/utils-views';
import {View} from 'react-native';

const TITLE_WIDTHS = [168, 132, 196, 148, 180];

/** Skeleton of the first day. */
export const Skeleton = () => {
  const {styles} = useStyles(stylesheet);
  if (!useIsTakingLong()) return null;
  return (
    <PageBlock style={styles.block} testID="NotificationsSkeleton">
      <Shimmer padding={0}>
        <View style={styles.rows}>
          <Rectangle width={96} height={24} radius={8} />
          {TITLE_WIDTHS.map(width => (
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

const CHIP_WIDTHS = [64, 92, 80, 88];

/** Skeleton of the tabs. It has the same height, so that the list doesn't move when the tabs load. */
export const FiltersSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.chips}>
      {useIsTakingLong() ? (
        <Shimmer padding={0}>
          {CHIP_WIDTHS.map(width => (
            <Rectangle key={width} width={width} height={40} radius={20} />
          ))}
        </Shimmer>
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  block: {marginTop: paddings.x4},
  rows: {gap: paddings.x10},
  row: {gap: paddings.x3},
  chips: {...components.row, gap: paddings.x3, height: 40, paddingHorizontal: paddings.x8},
}));
