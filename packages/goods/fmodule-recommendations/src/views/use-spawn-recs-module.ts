import {getSupervisor} from '@lmco/core-runtime';
import {runDuringRender, useDisposeWithRoute} from '@lmco/core-runtime/views';
import {useRef} from 'react';
import type {RecsBlocksFlags} from '../ids';
import {moduleDefinition} from '../module';

const start = (flags: RecsBlocksFlags) => {
  const [instanceId, handle] = runDuringRender(() => getSupervisor().spawn(moduleDefinition, flags));
  return {flags, instanceId, handle};
};

/**
 * Runs an instance as long as the component passes the same `flags` object. Another object starts a new
 * instance.
 */
export const useSpawnRecsModule = (flags: RecsBlocksFlags) => {
  const shown = useRef<ReturnType<typeof start>>(undefined);
  if (shown.current?.flags !== flags) shown.current = start(flags);
  const {instanceId, handle} = shown.current;
  useDisposeWithRoute(instanceId);
  return {instanceId, state: handle.state.get()};
};
