import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock} from '@lmco/dsgn-sstm/views';
import {Fragment, useMemo} from 'react';
import {useWindowDimensions, View} from 'react-native';
import {getCompletedGoals, getCurrentGoals} from '../goals';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {getRewardText} from '../reward-text';
import type {Goal} from '../server';
import type {Choice} from '../service/state';
import {isBeingSelected} from '../service/state';
import {t} from '../texts';
import {GoalBanner} from './goal-banner';
import {RewardItem} from './reward-item';

type Props = {
  readonly goals: readonly Goal[];
  readonly pendingChoices: readonly Choice[] | undefined;
  readonly dispatch: (message: Msg) => void;
};

const MAX_BANNER_WIDTH = 560;

/** The rewards of the steps. The banner only has room for the reward of the whole goal. */
const Steps = ({goal}: {readonly goal: Goal}) => {
  const {styles} = useStyles(stylesheet);
  return goal.kind === 'COMPOSITE_PARENT' && goal.state !== 'AVAILABLE' ? (
    <View style={styles.steps}>
      {goal.children.map(({id, step, title, state, reward}) => (
        <RewardItem
          key={id}
          isCompleted={state === 'COMPLETED'}
          text={t('rewards.ofStep', {step, reward: getRewardText(reward)})}
          accessibilityLabel={`${title}. ${getRewardText(reward)}`}
        />
      ))}
    </View>
  ) : null;
};

export const GoalsList = ({goals, pendingChoices, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {width} = useWindowDimensions();
  const handlers = useMemo(
    () => ({
      onPress: (goal: Goal) => dispatch(msgs.bannerPressed(goal)),
      onSelect: (goal: Goal) => dispatch(msgs.selectVariantClick(goal)),
    }),
    [dispatch],
  );
  const sections = [
    {title: t('goalsListSectionTitles.currentGoal'), list: getCurrentGoals(goals)},
    {title: t('goalsListSectionTitles.completedGoals'), list: getCompletedGoals(goals)},
  ];
  return sections
    .filter(({list}) => list.length > 0)
    .map(({title, list}) => (
      <PageBlock key={title} title={title}>
        <View style={styles.list}>
          {list.map(goal => (
            <Fragment key={goal.id}>
              <GoalBanner
                {...handlers}
                goal={goal}
                width={Math.min(width - 32, MAX_BANNER_WIDTH)}
                isSelecting={isBeingSelected(pendingChoices, goal.id)}
              />
              <Steps goal={goal} />
            </Fragment>
          ))}
        </View>
      </PageBlock>
    ));
};

const stylesheet = createStyleSheet(({paddings}) => ({
  list: {gap: paddings.x4},
  steps: {paddingTop: paddings.x4, paddingHorizontal: paddings.x6},
}));
