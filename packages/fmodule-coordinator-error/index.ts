export type {CoordinatorType} from './src/messages';
export {effectMsgs, msgs} from './src/messages';
/**
 * register.ts registers the screen under this name; navigation must match it.
 */
export const ERROR_SCREEN_NAME = 'ErrorScreen';
