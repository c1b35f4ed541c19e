import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonText, Typography} from '@lmco/dsgn-sstm/views';
import type {CompositeGoal} from '@lmco/fmodule-goals';
import {Progress, Reward} from '@lmco/fmodule-goals/views';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';
import {CompositeGoalChildComponent} from './composite-goal-child';
import {DottedRow} from './dotted-row';
import {GoalButtons} from './goal-buttons';
import {Notes} from './notes';
import {PrizePill} from './prize-pill';

type Props = {
  readonly goal: CompositeGoal;
  readonly isSelecting: boolean;
  readonly hasRules: boolean;
  readonly dispatch: (message: Msg) => void;
};

/** A goal that goes by steps. */
export const CompositeGoalComponent = ({goal, isSelecting, hasRules, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {id, state, title, progress, due, notes, reward} = goal;
  const isCompleted = state === 'COMPLETED';
  const copy = (code: string) => dispatch(msgs.copyPromocodePress(code));
  const status = isCompleted
    ? t('statuses.completed')
    : state === 'FAILED'
      ? t('statuses.failed')
      : undefined;
  return (
    <>
      <View style={styles.head}>
        <Reward value={reward.value} />
        <Typography.H3Bold accessibilityRole="header" style={styles.title}>
          {title}
        </Typography.H3Bold>
        <Progress progress={progress} variantId={id} />
        <DottedRow texts={status ? [status] : [due.formatted, progress.description]} />
        <Notes data={notes} isCompleted={isCompleted} isCompositeGoal />
      </View>
      <View style={styles.steps}>
        {goal.children.map(child => (
          <CompositeGoalChildComponent
            key={child.id}
            child={child}
            isNext={child.state === 'SELECTED'}
            // One step after the other: until its turn comes, or once it was missed.
            isDisabled={state !== 'AVAILABLE' && ['AVAILABLE', 'FAILED'].includes(child.state)}
            onCopy={copy}
          />
        ))}
      </View>
      <PrizePill reward={reward} onCopy={copy} />
      {hasRules ? (
        <View style={styles.link}>
          <ButtonText
            title={t('agreementLink')}
            disableAlignSelf
            onPress={() => dispatch(msgs.clickRulesUrl())}
          />
        </View>
      ) : null}
      <GoalButtons
        state={state}
        isSelecting={isSelecting}
        onSelect={() => dispatch(msgs.selectCompositeGoal())}
        onClose={() => dispatch(msgs.close())}
        onAllPress={() => dispatch(msgs.toAllGoalsClicked())}
      />
    </>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  head: {gap: paddings.x6, paddingTop: paddings.x6},
  title: {textAlign: 'center'},
  steps: {gap: paddings.x3},
  link: {alignItems: 'center'},
}));
