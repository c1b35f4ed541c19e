import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';

export interface ProgressBarProps {
  /** In percent. */
  value: number;
  barColor: string;
}

export const ProgressBar = memo<ProgressBarProps>(({value, barColor}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.track}>
      <View style={[styles.bar, {width: `${value}%`, backgroundColor: barColor}]} />
    </View>
  );
});

export interface TimerProgressBarProps {
  /** In percent. */
  progressPercent: number;
}

/** Shows how much of a period has passed. */
export const TimerProgressBar = memo<TimerProgressBarProps>(({progressPercent}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.timer}>
      <View style={[styles.time, {width: `${progressPercent}%`}]} />
    </View>
  );
});

const stylesheet = createStyleSheet(({components, roundings, colors}) => ({
  track: {
    ...components.hidden,
    width: '100%',
    height: 4,
    borderRadius: roundings.x6,
    backgroundColor: colors.background.backgroundPrimary,
  },
  bar: {height: 4, borderRadius: roundings.x6},
  timer: {width: '100%', height: 4, backgroundColor: colors.surface.surfaceSolidTertiary},
  time: {height: 4, borderRadius: roundings.x2, backgroundColor: colors.surface.surfaceBadgePurple},
}));
