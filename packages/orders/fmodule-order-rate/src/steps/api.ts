import {orderRate} from '../ids';
import type {Flags} from './flags';

export const spawnOrderRateModule = (flags: Flags) => orderRate.spawn(flags);

export const getOrderRateModule = (instanceId: string) => orderRate.find(instanceId);
