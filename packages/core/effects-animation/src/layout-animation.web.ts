import type {ConfigureNextLayoutAnimation} from './layout-animation.types';

/** Browsers don't support layout animations. */
export const configureNextLayoutAnimation: ConfigureNextLayoutAnimation = () => {};
