import type {AutoGrowStyle, UseAutoGrow} from './growing.types';

/** Phones do this by default. */
export const autoGrowStyle: AutoGrowStyle = undefined;
export const useAutoGrow: UseAutoGrow = () => {};
