import {openingDateLabel} from '@lmco/smodule-delivery-details';
import type {TermsEntry} from '@lmco/smodule-delivery-terms';
import {t} from '../texts';

export type Refusal = {
  readonly text: string;
  /** How much of the smallest order there is, from 0 to 1. */
  readonly progress?: number;
};

type Terms = {readonly entry: TermsEntry | undefined; readonly cartAmount: number};

const toKopecks = (roubles: number): number => Math.round(roubles * 100);

/** Why the store wouldn't take the order as it is now. */
export const findRefusal = ({entry, cartAmount}: Terms): Refusal | undefined => {
  if (!entry) return undefined;
  const {nextDelivery, minCartAmount, overweight} = entry.conditions;
  if (overweight.isOverload) return {text: t('hint.overweight', {limit: overweight.limit.valueText})};
  if (!nextDelivery) {
    const {vertical, isDisabledBySurge, schedule} = entry.store;
    if (isDisabledBySurge && vertical === 'restaurant') return {text: t('hint.full')};
    return {text: openingDateLabel(schedule?.openingAt).explicit ?? t('hint.closed')};
  }
  const missing = toKopecks(minCartAmount) - toKopecks(cartAmount);
  if (missing <= 0) return undefined;
  // Always enough: a gap of 50 kopecks takes a rouble.
  return {text: t('hint.missing', {sum: Math.ceil(missing / 100)}), progress: cartAmount / minCartAmount};
};
