import type {BlockBackButton} from './back-button.types';

/** The browser's back button can't be blocked. */
export const blockBackButton: BlockBackButton = () => () => {};
