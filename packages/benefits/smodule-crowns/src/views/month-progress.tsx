import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {StepsBar, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Progress} from '../server';

/** Returns the progress for screen readers: first the orders, then the expenses. */
export const describeProgress = ([orders, expenses]: readonly Progress[]) => ({
  orders: orders?.text ?? '',
  expenses: expenses?.text ?? '',
});

/** The goals of a month, one below the other. */
export const MonthProgress = ({progress}: {readonly progress: readonly Progress[]}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.goals}>
      {progress.map(({id, text, description, percentage, color}) => (
        <View key={id} style={styles.goal}>
          <View style={styles.texts}>
            <Typography.BodyM style={styles.name}>{description}</Typography.BodyM>
            <Typography.BodyMBold>{text}</Typography.BodyMBold>
          </View>
          <StepsBar
            count={1}
            done={percentage / 100}
            height={8}
            color={color}
            accessibilityLabel={description}
          />
        </View>
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  goals: {gap: paddings.x8},
  goal: {gap: paddings.x3},
  texts: {flexDirection: 'row', gap: paddings.x4},
  name: {flex: 1},
}));
