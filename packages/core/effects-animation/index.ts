export {makeConfigureNextLayoutAnimationEffect, makeRunAfterInteractionsWithTimeoutEffect} from './src/api';
export {runAfterInteractionsWithTimeout, startInteraction} from './src/interactions';
