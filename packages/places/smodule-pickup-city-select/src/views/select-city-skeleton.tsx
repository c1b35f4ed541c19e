import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Circle, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

const ROWS = [1, 2, 3, 4];

export const SelectCitySkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View>
      <Skeleton padding={0}>
        {ROWS.map(row => (
          <View key={row} style={styles.row}>
            <Rectangle width="70%" height={24} radius={8} />
            <Circle radius={12} />
          </View>
        ))}
      </Skeleton>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAISB, height: 56, paddingHorizontal: paddings.x8},
}));
