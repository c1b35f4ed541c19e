import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {memo} from 'react';
import {View} from 'react-native';
import {removeBoldMarks} from '../plain-text';
import type {GoalProgress} from '../server';
import {t} from '../texts';

type Props = {
  readonly progress: GoalProgress;
  /** Part of the React keys, so that each variant has its own segments. */
  readonly variantId: string;
  /** Lower, for banners. */
  readonly isThin?: boolean;
};

const share = (percent: number) => `${Math.min(100, Math.max(0, percent))}%` as const;

/**
 * The progress bar of a goal, with a segment for each step. What orders in progress will add is lighter and
 * half as high.
 */
export const Progress = memo(({progress: {description, parts = []}, variantId, isThin = false}: Props) => {
  const {styles} = useStyles(stylesheet, {isThin});
  const reached = parts.reduce((sum, {completed}) => sum + Math.min(100, completed), 0);
  return (
    <View
      style={styles.row}
      accessible
      role="progressbar"
      aria-label={removeBoldMarks(description) || t('accessibilityLabels.progress')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={parts.length > 0 ? Math.round(reached / parts.length) : 0}
    >
      {parts.map(({completed, potential = 0}, index) => (
        <View key={`${index}_${variantId}`} style={styles.segment}>
          <View style={[styles.completed, completed < 100 && styles.roundEnd, {width: share(completed)}]} />
          <View style={[styles.potential, {width: share(potential)}]} />
        </View>
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({colors: {surface}, paddings, roundings}) => ({
  row: {flexDirection: 'row', gap: paddings.x2, width: '100%'},
  segment: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    borderRadius: roundings.Rounded,
    backgroundColor: surface.surfaceSolidTertiary,
    variants: {isThin: {true: {height: 6}, false: {height: paddings.x4}}},
  },
  completed: {height: '100%', backgroundColor: surface.surfaceAccentBlack},
  roundEnd: {borderRadius: roundings.Rounded},
  potential: {height: '50%', borderRadius: roundings.Rounded, backgroundColor: surface.surfaceAccent},
}));
