export {makeIdFactory, withResolvers} from '@lmco/core-utils';
export {OperationsExecutor} from './src/executor';
export {BaseFlow, createFlow, Flow, RememberFlow, RememberFlowInstanceError} from './src/flow';
export type {FlowHooks} from './src/hooks';
export {addFlowReporter, createFlowHook} from './src/hooks';
export {fork, join, unpack} from './src/steps';
export type {Operation, Task} from './src/task';
export {always, async, crash} from './src/task';
