export type {CoordinatorType} from './src/messages';
export {effectMsgs, msgs} from './src/messages';
