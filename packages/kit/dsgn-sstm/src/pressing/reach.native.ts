import type {Reach} from './reach.types';

export const reach: Reach = {propsFor: slop => ({hitSlop: slop}), Reach: () => null};
