import type {BlockBackButton} from './back-button.types';

/** The browser's back button can't be taken from the customer. */
export const blockBackButton: BlockBackButton = () => () => {};
