import type {AutoGrowStyle} from './growing.types';

/** Phones do this by default. */
export const autoGrowStyle: AutoGrowStyle = undefined;
