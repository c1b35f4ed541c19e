import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {useWindowDimensions, View} from 'react-native';
import {GOAL_VARIANT_BANNER_HEIGHT} from '../measures';

const ROWS = [1, 2, 3, 4];

/** While the screen of all goals loads. */
export const GoalsSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {width} = useWindowDimensions();
  return (
    <View style={styles.screen}>
      <Skeleton padding={0} borderRadius={theme.roundings.x8}>
        <View style={styles.rows}>
          {ROWS.map(row => (
            <Rectangle
              key={row}
              width={width - theme.paddings.x16}
              height={GOAL_VARIANT_BANNER_HEIGHT}
              radius={theme.roundings.x8}
            />
          ))}
        </View>
      </Skeleton>
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings, roundings}) => ({
  screen: {
    flex: 1,
    overflow: 'hidden',
    marginTop: paddings.x6,
    marginHorizontal: paddings.x8,
    borderRadius: roundings.x4,
    borderTopLeftRadius: roundings.x8,
    borderTopRightRadius: roundings.x8,
  },
  rows: {gap: paddings.x6},
}));
