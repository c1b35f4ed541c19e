import type {WeightUnit} from '../types';
import {t} from './texts';

const KILOGRAM = 1000;

/** Returns for example "0.50 кг" or "2 кг". */
export const createWeightUnit = (value: number): WeightUnit => {
  const weight = value === 0 ? '' : roundBy(Math.round, value);
  return {value, valueText: t('overweight.unit', {weight})};
};

/** Returns the weight to remove. It is rounded up, and never 0. */
export const createExcessUnit = (value: number): WeightUnit => ({
  value,
  valueText: t('overweight.unit', {weight: roundBy(Math.ceil, Math.max(value, 10))}),
});

/** Rounds to ten grams below a kilogram, otherwise to kilograms. */
const roundBy = (round: (value: number) => number, grams: number): string =>
  grams < KILOGRAM ? (round(grams / 10) / 100).toFixed(2) : String(round(grams / KILOGRAM));
