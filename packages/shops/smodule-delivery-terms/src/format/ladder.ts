import {getMissingRoubles} from '@lmco/core-utils';
import type {LadderStep, PricingDetails} from '../types';
import {PROGRESS_MAX, PROGRESS_MIN, progressUtil} from './progress';

type Ladder = Extract<PricingDetails, {readonly strategy: 'ladder'}>;

const getSegmentProgress = ({step, moneyFrom, lackPrice}: LadderStep): number => {
  if (step !== 'next') return lackPrice <= 0 ? PROGRESS_MAX : PROGRESS_MIN;
  if (moneyFrom <= 0) return PROGRESS_MAX;
  return progressUtil.sanitize(Math.round(((moneyFrom - lackPrice) * 100) / moneyFrom));
};

export const makeLadder = (steps: readonly LadderStep[]): Ladder => {
  const segments = steps.slice(1).map((right, index) => ({
    progress: getSegmentProgress(right),
    left: steps[index]!,
    right,
  }));
  const sum = segments.reduce((total, {progress}) => total + progress, 0);
  // There is nothing to climb on a ladder of one step.
  const progress = segments.length > 0 ? progressUtil.sanitize(sum / segments.length) : PROGRESS_MAX;
  return {strategy: 'ladder', steps, segments, progress};
};

/** The same ladder for another sum in the cart, in roubles: the steps stay, and the customer stands elsewhere. */
export const climbLadder = ({steps}: Ladder, cartAmount: number): Ladder => {
  const current = Math.max(
    0,
    steps.findLastIndex(({moneyFrom}) => moneyFrom <= cartAmount),
  );
  const names = new Map([
    [current, 'current'],
    [current + 1, 'next'],
  ]);
  return makeLadder(
    steps.map((step, index) => ({
      ...step,
      lackPrice: getMissingRoubles(step.moneyFrom, cartAmount),
      step: names.get(index) ?? (index < current ? 'past' : 'later'),
    })),
  );
};

/** Below the smallest order the texts speak of what is missing to that, and the way shows it: no price can fall before. */
export const leadToSmallestOrder = (ladder: Ladder, cartAmount: number, minCartAmount: number): Ladder => {
  const [first] = ladder.steps;
  if (!first || cartAmount >= minCartAmount) return ladder;
  const progress = Math.round((cartAmount * 100) / minCartAmount);
  return {...ladder, progress, segments: [{progress, left: first, right: first}]};
};
