import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

const LINE_WIDTHS = ['100%', '92%', '48%'] as const;
const LABEL_WIDTHS = [96, 140];

/** Skeleton of the text and the switches. */
export const ConsentsSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <Skeleton padding={0}>
      <View style={styles.content} testID="ConsentsSkeleton">
        <Rectangle width={240} height={28} radius={8} />
        <View style={styles.lines}>
          {LINE_WIDTHS.map(width => (
            <Rectangle key={width} width={width} height={14} radius={7} />
          ))}
        </View>
        {LABEL_WIDTHS.map(width => (
          <View key={width} style={styles.row}>
            <Rectangle width={width} height={18} radius={9} />
            <Rectangle width={48} height={28} radius={14} />
          </View>
        ))}
      </View>
    </Skeleton>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  content: {gap: paddings.x8, padding: paddings.x8},
  lines: {gap: paddings.x4},
  row: {...components.rowAISB, height: 40},
}));
