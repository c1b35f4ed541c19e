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
  // A ladder with a single step has no segments, so it is complete.
  const progress = segments.length > 0 ? progressUtil.sanitize(sum / segments.length) : PROGRESS_MAX;
  return {strategy: 'ladder', steps, segments, progress};
};

/**
 * Returns the same ladder for another cart amount, in roubles. Only the current step and the missing amounts
 * change.
 */
export const recalculateLadder = ({steps}: Ladder, cartAmount: number): Ladder => {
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

/**
 * Below the minimum order, returns the progress towards that instead, because the delivery price can't
 * decrease before it is reached.
 */
export const showProgressToMinimumOrder = (
  ladder: Ladder,
  cartAmount: number,
  minCartAmount: number,
): Ladder => {
  const [first] = ladder.steps;
  if (!first || cartAmount >= minCartAmount) return ladder;
  const progress = Math.round((cartAmount * 100) / minCartAmount);
  return {...ladder, progress, segments: [{progress, left: first, right: first}]};
};
