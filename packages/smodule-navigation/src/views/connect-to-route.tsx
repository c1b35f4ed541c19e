import type {ModuleDefinition, StateProvider} from '@lmco/core-runtime';
import {createMemo, getSupervisor, regModuleDefinition, stateProvider} from '@lmco/core-runtime';
import {duringDrawing, useSignal} from '@lmco/core-runtime/views';
import {shallowEqual} from '@lmco/core-utils';
import type {ComponentType, FunctionComponent, ReactNode} from 'react';
import {memo, useContext, useEffect, useMemo, useRef, useState} from 'react';
import {whenRouteLeaves} from '../route-life';
import {type ScreenNavigation, withRequests} from '../screen-navigation';
import {CoveredContext} from './covered';
import {useEndOfRoute} from './hooks';

export type ScreenProps<Params = never> = {
  readonly route: {readonly key: string; readonly name: string; readonly params: Params};
  readonly navigation: ScreenNavigation;
};

/** What a bound view receives. It names the parameters that it knows, as optional ones. */
export type BoundScreenProps<S, Msg> = ScreenProps & {
  readonly instanceID: string;
  readonly state: S;
  readonly dispatch: (message: Msg) => void;
};

type BoundView<S, Msg> = (props: BoundScreenProps<S, Msg>) => ReactNode | Promise<ReactNode>;

type Params = {readonly instanceID?: string; readonly flags?: unknown};

/** Instances that a screen started, and the routes that show them. */
const routesOf = new Map<string, Set<string>>();
const instances = new Map<string, string>();

const startInstance = (definitionId: string, routeKey: string, flags: unknown): string => {
  const supervisor = getSupervisor();
  const running = supervisor.getModules();
  const [id] = duringDrawing(() => supervisor.spawn(definitionId, flags));
  // A service that ran before the screen goes on after it.
  if (!routesOf.has(id) && running.some(handle => handle.id === id)) return id;
  routesOf.set(id, (routesOf.get(id) ?? new Set()).add(routeKey));
  whenRouteLeaves(routeKey, () => {
    const routes = routesOf.get(id);
    routes?.delete(routeKey);
    if (routes?.size !== 0) return;
    routesOf.delete(id);
    supervisor.dispose(id);
  });
  return id;
};

/** A route has one instance, however often its view is mounted. */
const instanceOfRoute = (definitionId: string, routeKey: string, flags: unknown): string => {
  const place = `${routeKey} ${definitionId}`;
  let id = instances.get(place);
  if (id === undefined) {
    id = startInstance(definitionId, routeKey, flags);
    instances.set(place, id);
    whenRouteLeaves(routeKey, () => instances.delete(place));
  }
  return id;
};

type Selector<Public, S> = (state: Public, provider: StateProvider) => S;

/** While nothing of the screen can be seen, it keeps what it showed last. */
const usePublicState = <S,>(instanceId: string, selector: Selector<unknown, S>): S => {
  const memo = useMemo(() => {
    let last: S | undefined;
    return createMemo(() => {
      const signal = stateProvider.getStateForId(instanceId);
      const next = signal ? selector(signal.get(), stateProvider) : last;
      if (!shallowEqual(last, next)) last = next;
      return last as S;
    });
  }, [instanceId, selector]);
  const {state} = useSignal(memo);
  const isCovered = useContext(CoveredContext);
  const shown = useRef(state);
  if (!isCovered) shown.current = state;
  return shown.current;
};

const identity = <T,>(value: T): T => value;

/**
 * Makes the screen of a module: it shows the instance that the route names by `instanceID`, or starts one with the
 * route's `flags`, which ends when the route leaves its stack. A definition that comes with its screen's code is
 * registered here; an id will do for one that is registered already.
 */
export function connectToRoute<State, Msg, E, Public>(
  definition: ModuleDefinition<State, Msg, E, Public>,
  View: BoundView<Public, Msg>,
): FunctionComponent<ScreenProps<unknown>>;
export function connectToRoute<State, Msg, E, Public, S>(
  definition: ModuleDefinition<State, Msg, E, Public>,
  View: BoundView<S, Msg>,
  selector: Selector<Public, S>,
): FunctionComponent<ScreenProps<unknown>>;
export function connectToRoute<S, Msg, Public = S>(
  definitionId: string,
  View: BoundView<S, Msg>,
  selector?: Selector<Public, S>,
): FunctionComponent<ScreenProps<unknown>>;
export function connectToRoute(
  definition: string | ModuleDefinition<unknown, unknown, unknown, unknown>,
  View: BoundView<unknown, unknown>,
  selector: Selector<unknown, unknown> = identity,
): FunctionComponent<ScreenProps<unknown>> {
  const definitionId = typeof definition === 'string' ? definition : definition.id;
  if (typeof definition !== 'string') regModuleDefinition(definition);
  const Memoised = memo(View as ComponentType<BoundScreenProps<unknown, unknown>>);

  const BoundScreen = ({route, navigation}: ScreenProps<unknown>) => {
    const {instanceID, flags} = (route.params ?? {}) as Params;
    useEndOfRoute(route.key, navigation);
    // Who returns to the screen with other parameters need not name its instance again.
    const given = useRef(instanceID);
    if (instanceID !== undefined) given.current = instanceID;
    // Kept also for the last drawings on the way out, when the route has ended its instance already.
    given.current ??= instanceOfRoute(definitionId, route.key, flags);
    const instanceId = given.current;
    const state = usePublicState(instanceId, selector);
    const dispatch = useMemo(
      () => (message: unknown) => getSupervisor().dispatch(instanceId, message),
      [instanceId],
    );
    // The browser's "forward" can bring back a screen whose instance is long gone.
    const [isLost] = useState(() => stateProvider.getStateForId(instanceId) === undefined);
    useEffect(() => {
      if (isLost && navigation.canGoBack()) navigation.goBack();
    }, [isLost, navigation]);
    if (isLost) return null;
    return (
      <Memoised
        route={route as BoundScreenProps<unknown, unknown>['route']}
        navigation={withRequests(navigation)}
        instanceID={instanceId}
        state={state}
        dispatch={dispatch}
      />
    );
  };
  BoundScreen.displayName = `BoundScreen(${definitionId})`;
  return BoundScreen;
}
