import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

type Props = {
  readonly conditions: readonly string[];
  /** Texts for screen readers, which replace conditions that are unclear on their own. */
  readonly labels?: Readonly<Record<string, string>>;
};

export const Conditions = memo(({conditions, labels = {}}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.list}>
      {conditions.map(condition => (
        <View
          key={condition}
          style={styles.row}
          accessible
          accessibilityRole="text"
          aria-label={labels[condition] ?? condition}
        >
          <View style={styles.dot} />
          <Typography.BodyL style={styles.text}>{condition}</Typography.BodyL>
        </View>
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  list: {gap: paddings.x4},
  row: {flexDirection: 'row', gap: paddings.x5},
  dot: {
    width: 4,
    height: 4,
    // Centred on the first line of text.
    marginTop: 10,
    borderRadius: 2,
    backgroundColor: colors.text.textPrimary,
  },
  text: {flex: 1},
}));
