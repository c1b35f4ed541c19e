import type {Overweight} from '../types';
import {createExcessUnit, createWeightUnit} from './weight';

/** Accepted weights for one kind of delivery, in grams. */
export type WeightLimits = {readonly minWeight: number; readonly maxWeight: number};

type Overload = Overweight extends infer Each ? (Each extends unknown ? Omit<Each, 'price'> : never) : never;

type Load = {
  readonly totalWeight: number;
  readonly courier?: WeightLimits | undefined;
  readonly cargo?: WeightLimits | undefined;
};

export const overload = {
  none: (): Overload => ({isOverload: false}),

  withDetails: (totalWeight: number, {maxWeight}: WeightLimits): Overload => ({
    isOverload: true,
    limit: createWeightUnit(maxWeight),
    toRemove: createExcessUnit(totalWeight - maxWeight),
  }),

  /** An order that is too heavy for a courier may still go by van. */
  getDetails({totalWeight, courier, cargo}: Load): Overload {
    const primary = courier ?? cargo;
    const secondary = courier && cargo;
    if (!primary || totalWeight < primary.maxWeight) return overload.none();
    if (!secondary) return overload.withDetails(totalWeight, primary);
    if (totalWeight > secondary.maxWeight) return overload.withDetails(totalWeight, secondary);
    return totalWeight >= secondary.minWeight ? overload.none() : overload.withDetails(totalWeight, primary);
  },
};
