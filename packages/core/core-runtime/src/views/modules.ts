import {shallowEqual} from '@lmco/core-utils';
import {NavigationRouteContext} from '@react-navigation/native';
import type {ComponentType, FunctionComponent} from 'react';
import {createElement, memo, useContext, useEffect, useMemo, useRef} from 'react';
import type {DefinitionId} from '../effects';
import {addOwnScreen, runForScreen} from '../own-screens';
import {findPublicSignal} from '../registry';
import {createMemo} from '../signals';
import type {ModuleDefinition, ModuleHandle, StateProvider} from '../supervisor';
import {getSupervisor, regModuleDefinition, stateProvider} from '../supervisor';
import type {AddOnDisposeCallback} from './dispatch';
import {runDuringRender, useLatestSelector, useSignal} from './signals';

export type Selector<State, S> = (state: State, provider: StateProvider) => S;

type AreSame<S> = (before: S | undefined, now: S) => boolean;

export const identity = <T>(value: T): T => value;

const readOwnState = <State>(handle: ModuleHandle<State, never>): State => handle.state.get();

/** Returns the public state: components see no more of a module than other modules do. */
const readShownState = <State>(handle: ModuleHandle<State, never>): State =>
  findPublicSignal(handle.id)?.get() as State;

/**
 * A component may outlive its instance for a moment and then keeps the last state. It doesn't re-render if
 * the selector returns a new record with the same values.
 */
const useBinding = <State, Msg, S>(
  handle: ModuleHandle<State, Msg> | undefined,
  selector: Selector<State, S>,
  read: (handle: ModuleHandle<State, Msg>) => State = readOwnState,
  areSame: AreSame<S> = shallowEqual,
): readonly [S, (message: Msg) => void] => {
  const latest = useRef(selector);
  const binding = useMemo(() => {
    if (!handle) return {memo: createMemo(() => undefined as S), end: () => {}};
    const [scope, end] = handle.scope.runtime.rawScopeAndDisposerWithParent(handle.scope);
    let last: S | undefined;
    const select = () => {
      const next = latest.current(read(handle), stateProvider);
      if (!areSame(last, next)) last = next;
      return last as S;
    };
    return {memo: createMemo(select, scope), end};
  }, [handle, read, areSame]);
  useLatestSelector(selector, binding.memo, latest);
  useEffect(() => () => binding.end(), [binding]);
  const {state} = useSignal(binding.memo);
  return [state, useScreenDispatch(handle)];
};

const ignore = (): void => {};

/** Returns a dispatch function that tells the module which screen the message comes from. */
const useScreenDispatch = <State, Msg>(
  handle: ModuleHandle<State, Msg> | undefined,
): ((message: Msg) => void) => {
  const screenKey = useContext(NavigationRouteContext)?.key;
  return useMemo(() => {
    if (!handle || screenKey === undefined) return handle?.dispatch ?? ignore;
    addOwnScreen(handle.id, screenKey);
    return message => runForScreen(handle.id, screenKey, () => handle.dispatch(message));
  }, [handle, screenKey]);
};

export type ConnectedProps = {
  /** Id of a running instance to bind to. */
  readonly instanceID?: string;
  /** Flags for a new instance, which is spawned if there is no `instanceID`. */
  readonly flags?: unknown;
  /** Receives the function that disposes the spawned instance. The owner decides when to call it. */
  readonly addOnDisposeCallback?: AddOnDisposeCallback;
};

export type BoundProps<S, Msg> = {readonly state: S; readonly dispatch: (message: Msg) => void};

const useInstance = (definitionId: string, props: ConnectedProps): ModuleHandle | undefined => {
  const {instanceID, flags, addOnDisposeCallback} = props;
  const first = useRef({flags, addOnDisposeCallback});
  return useMemo(() => {
    if (instanceID !== undefined) return getSupervisor().getModule(instanceID);
    return runDuringRender(() => {
      const [, handle] = getSupervisor().spawn(definitionId as DefinitionId<unknown>, first.current.flags);
      first.current.addOnDisposeCallback?.(handle.dispose);
      return handle;
    });
  }, [instanceID, definitionId]);
};

type OwnProps<Props> = Omit<Props, keyof BoundProps<unknown, unknown>> & ConnectedProps;

/**
 * Binds a component to the instance `instanceID`, or to a new one spawned with `flags`. Pass the definition's
 * id instead of the definition if importing it would load the feature. Pass `areSame` if the selector creates
 * new nested values each time, since only the first level is compared by default.
 */
export function connect<State, Msg, E, Public, Props extends BoundProps<Public, Msg>>(
  definition: string | ModuleDefinition<State, Msg, E, Public>,
  View: ComponentType<Props>,
): FunctionComponent<OwnProps<Props>>;
export function connect<State, Msg, E, Public, S, Props extends BoundProps<S, Msg>>(
  definition: string | ModuleDefinition<State, Msg, E, Public>,
  View: ComponentType<Props>,
  selector: Selector<Public, S>,
  areSame?: AreSame<S>,
): FunctionComponent<OwnProps<Props>>;
export function connect(
  definition: string | ModuleDefinition<unknown, unknown, unknown, unknown>,
  View: ComponentType<BoundProps<unknown, unknown>>,
  selector: Selector<unknown, unknown> = identity,
  areSame?: AreSame<unknown>,
): FunctionComponent<ConnectedProps> {
  const definitionId = typeof definition === 'string' ? definition : definition.id;
  // A definition that was imported from late code may not be registered yet.
  if (typeof definition !== 'string') regModuleDefinition(definition);
  const Memoised = memo(View);
  const Connected = (props: ConnectedProps) => {
    const handle = useInstance(definitionId, props);
    const [state, dispatch] = useBinding(handle, selector, readShownState, areSame);
    if (!handle) return null;
    return createElement(Memoised, {...props, state, dispatch});
  };
  Connected.displayName = `Connected(${View.displayName ?? View.name ?? definitionId})`;
  return Connected;
}

export function useSpawnedModule<State, Msg>(instanceId: string): readonly [State, (message: Msg) => void];
export function useSpawnedModule<State, Msg, S>(
  instanceId: string,
  selector: Selector<State, S>,
): readonly [S, (message: Msg) => void];
export function useSpawnedModule(
  instanceId: string,
  selector: Selector<unknown, unknown> = identity,
): readonly [unknown, (message: unknown) => void] {
  const handle = useMemo(() => getSupervisor().getModule(instanceId), [instanceId]);
  return useBinding(handle, selector);
}
