import type {SwallowClick} from './after-drag.types';

/** The system takes the touch from whatever lies under the finger. */
export const swallowClick: SwallowClick = () => {};
