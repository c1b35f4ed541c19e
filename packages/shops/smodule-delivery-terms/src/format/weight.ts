import type {WeightUnit} from '../types';
import {t} from './texts';

const KILOGRAM = 1000;

/** "0.50 кг", "2 кг". */
export const createWeightUnit = (value: number): WeightUnit => {
  const weight = value === 0 ? '' : roundBy(Math.round, value);
  return {value, valueText: t('overweight.unit', {weight})};
};

/** What must go: never less than is really too much, and never nothing. */
export const createExcessUnit = (value: number): WeightUnit => ({
  value,
  valueText: t('overweight.unit', {weight: roundBy(Math.ceil, Math.max(value, 10))}),
});

/** Below a kilogram to ten grams. */
const roundBy = (round: (value: number) => number, grams: number): string =>
  grams < KILOGRAM ? (round(grams / 10) / 100).toFixed(2) : String(round(grams / KILOGRAM));
