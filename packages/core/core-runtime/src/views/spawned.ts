import {useContext, useEffect, useMemo, useRef, useState} from 'react';
import {BaseModule} from '../base-module';
import type {FlagsArgument} from '../effects';
import {afterFeatures} from '../late-features';
import {findInstance} from '../registry';
import type {FlagsOf, ModuleDefinition} from '../supervisor';
import {getSupervisor} from '../supervisor';
import type {Selector} from './modules';
import {identity, useSpawnedModule} from './modules';
import {duringDrawing, EndingsContext} from './signals';

export const useDisposeWithRoute = (instanceId: string): void => {
  const shown = useRef<string>(undefined);
  const endings = useContext(EndingsContext);
  useEffect(() => {
    let isOver = false;
    const end = () => {
      // Under the same id another one may have begun since.
      if (!isOver) getSupervisor().dispose(instanceId);
      isOver = true;
    };
    shown.current = instanceId;
    endings?.add(end);
    return () => {
      endings?.delete(end);
      shown.current = undefined;
      // React's strict mode takes effects down and up again at once; only a view that stays away, or that shows another
      // instance by then, is done with it.
      queueMicrotask(() => {
        if (shown.current !== instanceId) end();
      });
    };
  }, [instanceId, endings]);
};

/** An instance that lives as long as the view. */
export const useSpawnWithToRoute = <State, Msg, E, Public, S = State>(
  definition: ModuleDefinition<State, Msg, E, Public>,
  selector: Selector<State, S> = identity as unknown as Selector<State, S>,
  ...flags: FlagsArgument<FlagsOf<E>>
): readonly [S, (message: Msg) => void] => {
  const first = useRef(flags);
  const instanceId = useMemo(
    () => duringDrawing(() => getSupervisor().spawn(definition, ...first.current)[0]),
    [definition],
  );
  useDisposeWithRoute(instanceId);
  return useSpawnedModule<State, Msg, S>(instanceId, selector);
};

/**
 * The same for what asks the service as it begins: it runs once the view is there, and has no id until then. React may
 * draw a covered page many times before it shows, and each of them would ask anew.
 */
export const useSpawnOnceShown = <State, Msg, E, Public>(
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
 * The same for what the first screen doesn't wait for: it begins once all features are there, and anew with another `key`.
 * Null says that its code didn't come.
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
    afterFeatures(() => {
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

/** A class module, or the one that runs under an id. */
export const useBaseModule = <M extends BaseModule>(module: M | string): M =>
  useMemo(() => {
    if (typeof module !== 'string') return module;
    const found = findInstance(module);
    if (!(found instanceof BaseModule)) throw new Error(`No class module ${module} runs`);
    return found as unknown as M;
  }, [module]);
