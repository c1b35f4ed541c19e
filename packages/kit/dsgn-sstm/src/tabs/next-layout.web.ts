import type {AnimateNextLayout} from './next-layout.types';

/** Browsers can't do that. */
export const animateNextLayout: AnimateNextLayout = () => {};
