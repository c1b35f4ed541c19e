import type {TouchArea} from './reach.types';

export const touchArea: TouchArea = {getProps: slop => ({hitSlop: slop}), Reach: () => null};
