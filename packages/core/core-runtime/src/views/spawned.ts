import {NavigationRouteContext} from '@react-navigation/native';
import {useContext, useEffect, useMemo, useRef, useState} from 'react';
import {BaseModule} from '../base-module';
import type {FlagsArgument} from '../effects';
import {runAfterLateFeatures} from '../late-features';
import {addOwnScreen} from '../own-screens';
import {findInstance} from '../registry';
import type {FlagsOf, ModuleDefinition} from '../supervisor';
import {getSupervisor} from '../supervisor';
import type {Selector} from './modules';
import {identity, useSpawnedModule} from './modules';
import {EndingsContext, runDuringRender} from './signals';

export const useDisposeWithRoute = (instanceId: string): void => {
  const shown = useRef<string>(undefined);
  const endings = useContext(EndingsContext);
  useEffect(() => {
    let isOver = false;
    const end = () => {
      // Don't dispose twice: a new instance may run under the same id by now.
      if (!isOver) getSupervisor().dispose(instanceId);
      isOver = true;
    };
    shown.current = instanceId;
    endings?.add(end);
    return () => {
      endings?.delete(end);
      shown.current = undefined;
      // React's strict mode unmounts and remounts effects at once. So dispose only if the component stays
      // unmounted or shows another instance by then.
      queueMicrotask(() => {
        if (shown.current !== instanceId) end();
      });
    };
  }, [instanceId, endings]);
};

/** Spawns an instance that lives as long as the component. */
export const useSpawnWithToRoute = <State, Msg, E, Public, S = State>(
  definition: ModuleDefinition<State, Msg, E, Public>,
  selector: Selector<State, S> = identity as unknown as Selector<State, S>,
  ...flags: FlagsArgument<FlagsOf<E>>
): readonly [S, (message: Msg) => void] => {
  const first = useRef(flags);
  const instanceId = useMemo(
    () => runDuringRender(() => getSupervisor().spawn(definition, ...first.current)[0]),
    [definition],
  );
  useDisposeWithRoute(instanceId);
  return useSpawnedModule<State, Msg, S>(instanceId, selector);
};

/**
 * Like `useSpawnWithToRoute`, for modules that send a request when they start. The instance is spawned after
 * the component has mounted, so the id is `undefined` at first. React may render a suspended screen many
 * times before it mounts, and each render would repeat the request.
 */
export const useSpawnAfterMount = <State, Msg, E, Public>(
  definition: ModuleDefinition<State, Msg, E, Public>,
  ...flags: FlagsArgument<FlagsOf<E>>
): string | undefined => {
  const first = useRef(flags);
  const [instanceId, setInstanceId] = useState<string>();
  useEffect(() => {
    const [id] = getSupervisor().spawn(definition, ...first.current);
    setInstanceId(id);
    return () => getSupervisor().dispose(id);
  }, [definition]);
  return instanceId;
};

/**
 * Like `useSpawnAfterMount`, for modules that the first screen doesn't need. The instance is spawned after the
 * late features have loaded, and again when `key` changes. Returns `null` if its code failed to load.
 */
export const useSpawnAfterFeatures = (
  spawn: () => Promise<readonly [string, {readonly dispose: () => void}]>,
  key?: unknown,
): string | null | undefined => {
  const [instanceId, setInstanceId] = useState<string | null>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key says when another one begins
  useEffect(() => {
    let isOver = false;
    let end = () => {
      isOver = true;
    };
    runAfterLateFeatures(() => {
      if (isOver) return;
      spawn().then(
        ([id, {dispose}]) => {
          if (isOver) return dispose();
          end = dispose;
          setInstanceId(id);
        },
        () => isOver || setInstanceId(null),
      );
    });
    return () => {
      end();
      setInstanceId(undefined);
    };
  }, [key]);
  return instanceId;
};

/** Returns the given class module, or the running one with this id. */
export const useBaseModule = <M extends BaseModule>(module: M | string): M => {
  const screenKey = useContext(NavigationRouteContext)?.key;
  return useMemo(() => {
    const found = typeof module === 'string' ? findInstance(module) : module;
    if (!(found instanceof BaseModule)) throw new Error(`No class module ${module} runs`);
    if (screenKey !== undefined) addOwnScreen(found.id, screenKey);
    return found as unknown as M;
  }, [module, screenKey]);
};
