import type {Product} from '@lmco/smodule-products';
import {t} from './texts';

/** Discounts in percent, by the number of items from which they apply. */
export type BmplInfo = Product['bmplInfo'];

const percent100 = 100;
const percent0 = 0;

/** One step of the discount, as the progress bar shows it. */
export type ProgressItem = {
  readonly targetQuantity: number;
  readonly discountPercent: number;
  /** How much of the step the quantity has filled, in percent. */
  readonly reachedPercent: number;
};

/** Returns how far the quantity has come from the previous step to this one, in percent. */
const computeLevelPercent = (quantity: number, target: number, previousTarget: number): number => {
  const share = ((quantity - previousTarget) / (target - previousTarget)) * percent100;
  return Math.min(Math.max(share, percent0), percent100);
};

/** Returns all steps, sorted by quantity. */
export const computeProgress = (bmplInfo: BmplInfo, quantity: number): readonly ProgressItem[] =>
  Object.entries(bmplInfo ?? {})
    // The keys are strings, and as strings 10 would be sorted before 3.
    .map(([target, discountPercent]) => ({targetQuantity: Number(target), discountPercent}))
    .sort((one, other) => one.targetQuantity - other.targetQuantity)
    .map((step, index, steps) => ({
      ...step,
      reachedPercent: computeLevelPercent(
        quantity,
        step.targetQuantity,
        steps[index - 1]?.targetQuantity ?? 0,
      ),
    }));

export const getBmplDetailsByQuantity = (bmplInfo: BmplInfo, quantity: number) => {
  const steps = computeProgress(bmplInfo, quantity);
  return {
    lastReached: steps.findLast(({targetQuantity}) => targetQuantity <= quantity) ?? null,
    next: steps.find(({targetQuantity}) => targetQuantity > quantity) ?? null,
  };
};

export const computeTitle = (bmplInfo: BmplInfo, quantity: number): string => {
  const {lastReached, next} = getBmplDetailsByQuantity(bmplInfo, quantity);
  if (next) {
    const count = next.targetQuantity - quantity;
    const itemsWord = t('itemsWord', {count});
    return t('title', {moreQuantity: count, itemsWord, discount: next.discountPercent});
  }
  return lastReached ? t('fullDiscountTitle', {discount: lastReached.discountPercent}) : '';
};
