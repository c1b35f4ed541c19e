import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

type Props = {readonly isCompleted: boolean; readonly text: string; readonly accessibilityLabel: string};

/** The reward of a step, and whether the step is completed. */
export const RewardItem = memo(({isCompleted, text, accessibilityLabel}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row} accessible accessibilityRole="text" aria-label={accessibilityLabel}>
      <Icon name={isCompleted ? IconNames.notificationCheckRound16 : IconNames.generalTorven16} size={16} />
      <Typography.BodyL>{text}</Typography.BodyL>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x6, marginBottom: paddings.x8},
}));
