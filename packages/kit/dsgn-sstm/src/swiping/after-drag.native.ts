import type {SwallowClick} from './after-drag.types';

/** On phones, a drag already cancels the press on the element below. */
export const swallowClick: SwallowClick = () => {};
