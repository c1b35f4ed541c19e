export {areMergeTargetsLoading, findMergeTargets, publicCartAdditionalOrdersApi} from './src/api';
export {cartAdditionalOrdersMsgs} from './src/messages';
export type {MergeTarget} from './src/state';
export {getMergeTargets} from './src/state';
