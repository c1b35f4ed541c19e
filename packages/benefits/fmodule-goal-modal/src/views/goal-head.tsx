import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import type {CompositeGoal, GoalVariant} from '@lmco/fmodule-goals';
import {Progress, Reward} from '@lmco/fmodule-goals/views';
import {View} from 'react-native';
import {t} from '../texts';
import {DottedRow} from './dotted-row';
import {Notes} from './notes';

/** Returns the status text of a completed or failed goal. */
export const getOutcomeText = (state: GoalVariant['state']): string | undefined => {
  if (state === 'COMPLETED') return t('statuses.completed');
  return state === 'FAILED' ? t('statuses.failed') : undefined;
};

type Props = {
  readonly goal: Pick<CompositeGoal | GoalVariant, 'id' | 'state' | 'title' | 'progress' | 'due' | 'reward'>;
  readonly notes: readonly string[];
  readonly isCompositeGoal?: boolean;
};

/** The reward and the progress of a goal. */
export const GoalHead = ({goal, notes, isCompositeGoal = false}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {id, state, title, progress, due, reward} = goal;
  const outcome = getOutcomeText(state);
  return (
    <View style={styles.head}>
      <Reward value={reward.value} />
      <Typography.H3Bold accessibilityRole="header" style={styles.title}>
        {title}
      </Typography.H3Bold>
      <Progress progress={progress} variantId={id} />
      <DottedRow texts={outcome ? [outcome] : [due.formatted, progress.description]} />
      <Notes data={notes} isCompleted={state === 'COMPLETED'} isCompositeGoal={isCompositeGoal} />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  head: {gap: paddings.x6, paddingTop: paddings.x6},
  title: {textAlign: 'center'},
}));
