import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {GOAL_VARIANT_BANNER_HEIGHT} from '../measures';

const ROW_KEYS = [1, 2, 3, 4];

/** The skeleton of the banners while all goals load. */
export const GoalsSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {x8: radius} = theme.roundings;
  return (
    <Skeleton padding={0} borderRadius={radius}>
      <View style={styles.rows}>
        {ROW_KEYS.map(row => (
          <Rectangle key={row} width="100%" height={GOAL_VARIANT_BANNER_HEIGHT} radius={radius} />
        ))}
      </View>
    </Skeleton>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({rows: {gap: paddings.x4}}));
