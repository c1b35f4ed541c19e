export type {CommonState, Flags} from './src/common-state';
export {msgs} from './src/messages';
