import type {AnimateNextLayout} from './next-layout.types';

/** Browsers don't support this. */
export const animateNextLayout: AnimateNextLayout = () => {};
