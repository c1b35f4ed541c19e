import {recommendationBlocks} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = recommendationBlocks.define({init, update, onDispose});
