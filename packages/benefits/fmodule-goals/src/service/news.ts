import type {CompletedGoal} from '../ids';
import type {CompositeGoal, Goal} from '../server';
import type {KnownProgress} from './state';

const hasState = (goal: Goal, state: string): boolean =>
  goal.state === state || (goal.kind === 'PLAIN' && goal.variants.some(variant => variant.state === state));

const getCompletedSteps = (goal: Goal) =>
  goal.kind === 'PLAIN' ? [] : goal.children.filter(({state}) => state === 'COMPLETED');

/**
 * Returns what the customer has newly completed, and the progress to store once they have been told. Goals
 * that weren't in progress on this device before are skipped: they may have been completed long ago.
 */
export const findNewlyCompleted = (
  goals: readonly Goal[],
  before: KnownProgress,
): {readonly news: CompletedGoal | undefined; readonly knownProgress: KnownProgress} => {
  const knownProgress: Record<string, number> = {...before};
  let news: CompletedGoal | undefined;
  for (const goal of goals) {
    const known = before[goal.id];
    const steps = getCompletedSteps(goal);
    if (hasState(goal, 'COMPLETED')) {
      // A completed goal is more important than a completed step of another one.
      if (known !== undefined && (!news || news.childId !== undefined)) news = {goalId: goal.id};
      delete knownProgress[goal.id];
    } else if (hasState(goal, 'SELECTED')) {
      if (known !== undefined && steps.length > known)
        news ??= {goalId: goal.id, childId: (steps as CompositeGoal['children']).at(-1)!.id};
      knownProgress[goal.id] = steps.length;
    } else delete knownProgress[goal.id];
  }
  return {news, knownProgress};
};
