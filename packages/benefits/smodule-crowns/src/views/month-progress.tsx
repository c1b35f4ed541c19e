import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ProgressBar, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Progress} from '../server';

/** The service may count more than was asked for. */
const share = ({percentage}: Progress): number => Math.min(Math.max(percentage, 0), 100);

/** For who hears it: the orders, then the money. */
export const tellProgress = ([orders, expenses]: readonly Progress[]) => ({
  orders: orders?.text ?? '',
  expenses: expenses?.text ?? '',
});

type Props = {readonly progress: readonly Progress[]; readonly isLarge?: boolean};

/** The goals of a month side by side, or under each other with their names. */
export const MonthProgress = ({progress, isLarge = false}: Props) => {
  const {styles} = useStyles(stylesheet, {isLarge});
  const Text = isLarge ? Typography.BodyMBold : Typography.BodyXs;
  return (
    <View style={styles.goals}>
      {progress.map(goal => (
        <View key={goal.id} style={styles.goal}>
          <View style={styles.texts}>
            {isLarge ? <Typography.BodyM style={styles.name}>{goal.description}</Typography.BodyM> : null}
            <Text numberOfLines={1}>{goal.text}</Text>
          </View>
          <ProgressBar value={share(goal)} barColor={goal.color} />
        </View>
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  goals: {
    variants: {
      isLarge: {true: {gap: paddings.x8}, false: {flexDirection: 'row', gap: paddings.x6}},
    },
  },
  goal: {gap: paddings.x2, variants: {isLarge: {true: {}, false: {flex: 1}}}},
  texts: {flexDirection: 'row', gap: paddings.x4},
  name: {flex: 1},
}));
