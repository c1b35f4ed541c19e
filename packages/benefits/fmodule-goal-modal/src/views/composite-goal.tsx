import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonText} from '@lmco/dsgn-sstm/views';
import type {CompositeGoal} from '@lmco/fmodule-goals';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';
import {CompositeGoalChildComponent} from './composite-goal-child';
import {GoalButtons} from './goal-buttons';
import {GoalHead} from './goal-head';
import {PrizePill} from './prize-pill';

type Props = {
  readonly goal: CompositeGoal;
  readonly isSelecting: boolean;
  readonly hasRules: boolean;
  readonly dispatch: (message: Msg) => void;
};

/** A goal with several steps. */
export const CompositeGoalComponent = ({goal, isSelecting, hasRules, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {state, reward} = goal;
  const copy = (code: string) => dispatch(msgs.copyPromocodePress(code));
  return (
    <>
      <GoalHead goal={goal} notes={goal.notes} isCompositeGoal />
      <View style={styles.steps}>
        {goal.children.map(child => (
          <CompositeGoalChildComponent
            key={child.id}
            child={child}
            isCurrentStep={child.state === 'SELECTED'}
            // Steps are completed in order. A step is disabled until its turn comes, and when it has failed.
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
        onAllGoalsPress={() => dispatch(msgs.toAllGoalsClicked())}
      />
    </>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  steps: {gap: paddings.x3},
  link: {alignItems: 'center'},
}));
