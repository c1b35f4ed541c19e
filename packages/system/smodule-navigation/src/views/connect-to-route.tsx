import type {DefinitionId, FlagsOf, ModuleDefinition, StateProvider} from '@lmco/core-runtime';
import {
  addOwnScreen,
  asModuleId,
  createMemo,
  getSupervisor,
  regModuleDefinition,
  runForScreen,
  stateProvider,
} from '@lmco/core-runtime';
import {runDuringRender, useSignal} from '@lmco/core-runtime/views';
import {isEqual, noop, shallowEqual} from '@lmco/core-utils';
import {useRoute} from '@react-navigation/native';
import type {ComponentType, FunctionComponent, ReactNode} from 'react';
import {memo, useContext, useEffect, useMemo, useRef, useState} from 'react';
import {removeCloseCallback, runWhenRouteCloses} from '../route-life';
import {adaptNavigation} from '../screen-navigation';
import type {ScreenProps} from '../types';
import {CoveredContext} from './covered';

/** Props of a view that is bound to a module. The view itself declares the parameters that it reads. */
export type BoundScreenProps<S, Msg, OwnParams = never> = ScreenProps<OwnParams> & {
  readonly instanceID: string;
  readonly state: S;
  readonly dispatch: (message: Msg) => void;
};

type BoundView<S, Msg> = (props: BoundScreenProps<S, Msg>) => ReactNode | Promise<ReactNode>;

type Params<Flags = unknown> = {readonly instanceID?: string; readonly flags?: Flags};

/** The screen of a module takes the flags that its module starts with. */
type ScreenOfModule<Flags> = FunctionComponent<ScreenProps<(Params<Flags> & object) | undefined>>;

/** The instance that a route shows. `end` releases it. */
type ShownInstance = {readonly id: string; readonly flags?: unknown; readonly end: () => void};

/** The routes that show an instance, for instances that a screen has started. */
const routesByInstance = new Map<string, Set<string>>();
const instances = new Map<string, ShownInstance>();

const startInstance = (definitionId: string, routeKey: string, flags: unknown): ShownInstance => {
  const supervisor = getSupervisor();
  const running = supervisor.getModules();
  const [id] = supervisor.spawn(definitionId as DefinitionId<unknown>, flags);
  // A service that was running before the screen opened isn't ended with the screen.
  if (!routesByInstance.has(id) && running.some(handle => handle.id === id)) return {id, flags, end: noop};
  routesByInstance.set(id, (routesByInstance.get(id) ?? new Set()).add(routeKey));
  const end = () => {
    const routes = routesByInstance.get(id);
    routes?.delete(routeKey);
    if (routes?.size !== 0) return;
    routesByInstance.delete(id);
    supervisor.dispose(id);
  };
  runWhenRouteCloses(routeKey, end);
  return {id, flags, end};
};

/** Whether the instance can stay. A screen that is opened again without flags keeps its instance. */
const canKeepInstance = (shown: ShownInstance, flags: unknown): boolean =>
  flags === undefined || isEqual(flags, shown.flags);

/** Returns the one instance of a route, however often its view mounts. Other flags start a new one. */
const getInstanceOfRoute = (definitionId: string, routeKey: string, flags: unknown): ShownInstance => {
  const place = `${routeKey} ${definitionId}`;
  const known = instances.get(place);
  if (known && canKeepInstance(known, flags)) return known;
  if (known) {
    removeCloseCallback(routeKey, known.end);
    known.end();
  } else runWhenRouteCloses(routeKey, () => instances.delete(place));
  const started = startInstance(definitionId, routeKey, flags);
  instances.set(place, started);
  return started;
};

/** Starts a module for a view, with the flags of the first render. The instance ends when the route does. */
export const useInstanceOfRoute = <State, Msg, E, Public>(
  definition: ModuleDefinition<State, Msg, E, Public>,
  flags: FlagsOf<E>,
): string => {
  const {key} = useRoute();
  const [{id}] = useState(() => {
    // The definition came with the screen's code, so it may not be registered yet.
    regModuleDefinition(definition);
    return runDuringRender(() => getInstanceOfRoute(definition.id, key, flags));
  });
  addOwnScreen(id, key);
  return id;
};

type Selector<Public, S> = (state: Public, provider: StateProvider) => S;

/** Returns the module's state, or the last visible one while the screen isn't visible. */
const usePublicState = <S,>(instanceId: string, selector: Selector<unknown, S>, areSame: AreSame<S>): S => {
  const memo = useMemo(() => {
    let last: S | undefined;
    return createMemo(() => {
      const signal = stateProvider.getStateForId(instanceId);
      const next = signal ? selector(signal.get(), stateProvider) : (last as S);
      if (!areSame(last, next)) last = next;
      return last as S;
    });
  }, [instanceId, selector, areSame]);
  const {state} = useSignal(memo);
  const isCovered = useContext(CoveredContext);
  const shown = useRef(state);
  if (!isCovered) shown.current = state;
  return shown.current;
};

type AreSame<S> = (before: S | undefined, now: S) => boolean;

const identity = <T,>(value: T): T => value;

/**
 * Makes the screen of a module. It shows the instance in the route's `instanceID`, or starts one with the
 * route's `flags`. A started instance ends when the route leaves its stack, or is opened with other flags.
 * Pass a definition that comes with the screen's code, which is registered here, or the id of one that is
 * registered already. `areSame` works as in `connect`.
 */
export function connectToRoute<State, Msg, E, Public>(
  definition: ModuleDefinition<State, Msg, E, Public>,
  View: BoundView<Public, Msg>,
): ScreenOfModule<FlagsOf<E>>;
export function connectToRoute<State, Msg, E, Public, S>(
  definition: ModuleDefinition<State, Msg, E, Public>,
  View: BoundView<S, Msg>,
  selector: Selector<Public, S>,
  areSame?: AreSame<S>,
): ScreenOfModule<FlagsOf<E>>;
export function connectToRoute<Flags, S, Msg, Public = S>(
  definitionId: DefinitionId<Flags>,
  View: BoundView<S, Msg>,
  selector?: Selector<Public, S>,
): ScreenOfModule<Flags>;
export function connectToRoute(
  definition: string | ModuleDefinition<unknown, unknown, unknown, unknown>,
  View: BoundView<unknown, unknown>,
  selector: Selector<unknown, unknown> = identity,
  areSame: AreSame<unknown> = shallowEqual,
): FunctionComponent<ScreenProps<unknown>> {
  const definitionId = typeof definition === 'string' ? definition : definition.id;
  if (typeof definition !== 'string') regModuleDefinition(definition);
  const Memoised = memo(View as ComponentType<BoundScreenProps<unknown, unknown>>);

  const Instance = ({
    route,
    navigation,
    instanceId,
  }: ScreenProps<unknown> & {readonly instanceId: string}) => {
    const state = usePublicState(instanceId, selector, areSame);
    const {key} = route;
    addOwnScreen(instanceId, key);
    const dispatch = useMemo(
      () => (message: unknown) =>
        runForScreen(instanceId, key, () => getSupervisor().dispatch(asModuleId(instanceId), message)),
      [instanceId, key],
    );
    // The browser's "forward" can restore a screen whose instance ended long ago.
    const [isLost] = useState(() => stateProvider.getStateForId(instanceId) === undefined);
    useEffect(() => {
      if (isLost && navigation.canGoBack()) navigation.goBack();
    }, [isLost, navigation]);
    if (isLost) return null;
    return (
      <Memoised
        route={route as BoundScreenProps<unknown, unknown>['route']}
        navigation={adaptNavigation(navigation, key)}
        instanceID={instanceId}
        state={state}
        dispatch={dispatch}
      />
    );
  };

  const BoundScreen = ({route, navigation}: ScreenProps<unknown>) => {
    const {instanceID, flags} = (route.params ?? {}) as Params;
    // Kept for two cases: the screen is opened again without `instanceID`, or it still renders while it
    // closes, after its instance has ended.
    const shown = useRef<ShownInstance>(undefined);
    if (instanceID !== undefined) shown.current = {id: instanceID, end: noop};
    else if (!shown.current || !canKeepInstance(shown.current, flags))
      shown.current = runDuringRender(() => getInstanceOfRoute(definitionId, route.key, flags));
    const {id} = shown.current;
    return <Instance key={id} route={route} navigation={navigation} instanceId={id} />;
  };
  BoundScreen.displayName = `BoundScreen(${definitionId})`;
  return BoundScreen;
}
