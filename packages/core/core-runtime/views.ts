export type {AddOnDisposeCallback} from './src/views/dispatch';
export {useDispatch, useDispatchMapper, useDisposeOnUnmountHandler} from './src/views/dispatch';
export {lateComponent, makeLateComponentHook} from './src/views/late-view';
export type {BoundProps, ConnectedProps} from './src/views/modules';
export {connect, useSpawnedModule} from './src/views/modules';
export type {Selected} from './src/views/signals';
export {
  EndingsContext,
  isRendering,
  RedrawContext,
  runDuringRender,
  useComputed,
  useSelectFromSignal,
  useSignal,
  useSignalSelector,
} from './src/views/signals';
export {
  useBaseModule,
  useDisposeWithRoute,
  useSpawnAfterFeatures,
  useSpawnAfterMount,
  useSpawnWithToRoute,
} from './src/views/spawned';
