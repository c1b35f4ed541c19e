import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Circle, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

/** The placeholder for a list of choices. */
export const RadioLinesSkeleton = memo(({count}: {readonly count: number}) => {
  const {styles, theme} = useStyles(stylesheet);
  return Array.from({length: count}, (_, index) => (
    <View key={index} style={styles.line}>
      <Skeleton padding={0}>
        <Rectangle width="70%" height={24} borderRadius={theme.roundings.x2} />
        <Circle radius={theme.roundings.x6} />
      </Skeleton>
    </View>
  ));
});

const stylesheet = createStyleSheet(({components}) => ({
  line: {...components.rowAI, justifyContent: 'space-between', height: 56},
}));
