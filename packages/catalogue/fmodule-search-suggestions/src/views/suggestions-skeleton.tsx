import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Circle, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

const ROW_COUNT = 4;

export const SuggestionsSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.box} testID="Suggestions-Skeleton">
      <Skeleton padding={0}>
        {Array.from({length: ROW_COUNT}, (_, index) => (
          <View key={index} style={styles.row}>
            <Circle radius={12} />
            <View style={styles.bar}>
              <Rectangle width="90%" height={20} radius={theme.roundings.x4} />
            </View>
          </View>
        ))}
      </Skeleton>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  box: {height: 48 * ROW_COUNT},
  row: {...components.rowAI, height: 48, gap: paddings.x6, paddingHorizontal: paddings.x8},
  bar: {flex: 1},
}));
