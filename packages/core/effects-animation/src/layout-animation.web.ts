import type {ConfigureNextLayoutAnimation} from './layout-animation.types';

/** Browsers can't do that. */
export const configureNextLayoutAnimation: ConfigureNextLayoutAnimation = () => {};
