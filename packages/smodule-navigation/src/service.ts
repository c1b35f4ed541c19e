import {bringFeatures} from '@lmco/core-runtime';
import {goBack, navigateAction, navigateTo, pop, push, replace, reset, throughStacks} from './actions';
import type {ContainerRef, NavigationContainer} from './container';
import {containerRef} from './container';
import {withRequestedPage} from './page-address';
import type {
  NameAndParams,
  NavigationAction,
  NavigationRequest,
  NavigationRootState,
  NavigationRoute,
  NavigationState,
  NavigationTarget,
} from './types';

type Opening = {
  /** The routes that it leads to. */
  readonly names: readonly string[];
  readonly open: () => void;
};

/** Requests made before the container is ready. One queue for every service, so that their order stays. */
const queue: Opening[] = [];

/** A screen that isn't known yet has the features come that aren't here, and whoever asked for it waits. */
const canOpen = (ref: ContainerRef, {names}: Opening): boolean => {
  if (!ref.isIncomplete) return true;
  const {routeNames} = ref.getRootState() ?? {};
  if (names.every(name => routeNames?.includes(name))) return true;
  void bringFeatures();
  return false;
};

const flush = (ref: ContainerRef): void => {
  try {
    while (queue.length > 0 && ref.isReady()) {
      if (!canOpen(ref, queue[0]!)) return;
      // A request leaves the queue before it runs: one that throws must not run again.
      queue.shift()!.open();
    }
  } finally {
    if (queue.length > 0 && ref.isReady() && canOpen(ref, queue[0]!)) requestAnimationFrame(() => flush(ref));
  }
};

export const makeNavigationService = (ref: ContainerRef) => {
  ref.addListener('ready', () => flush(ref));
  /** By way of the queue, also when the container is ready: older requests may still wait there. */
  const invoke = (open: () => void, ...names: readonly string[]): void => {
    queue.push({names, open});
    flush(ref);
  };
  const open = (action: NavigationAction): void => ref.dispatch(throughStacks(action, ref.getRootState()));
  const fromRoute = (key: string | undefined, request: () => void) => (): void => {
    if (key === undefined || ref.getCurrentRoute()?.key === key) request();
  };
  return {
    ref,
    navigate: (request: NavigationRequest): void =>
      invoke(
        fromRoute(request.requiredPrevRoute, () => open(navigateTo(request))),
        request.name,
      ),
    replace: ({name, params, requiredPrevRoute}: NavigationRequest): void =>
      invoke(
        fromRoute(requiredPrevRoute, () => ref.dispatch(replace(...([name, params] as NameAndParams)))),
        name,
      ),
    reset: (state: NavigationState): void =>
      invoke(
        () => {
          const root = ref.getRootState();
          ref.dispatch(reset(withRequestedPage(state, root), root));
        },
        ...state.routes.map(({name}) => name),
      ),
    pop: (count: number): void => invoke(() => ref.dispatch(pop(count))),
    /** For a view's own request that has met no screen. */
    repeat: (action: NavigationAction, name: string): void => invoke(() => open(action), name),
    back: (): void => invoke(() => ref.dispatch(goBack())),
  };
};

/** Waits with requests until the app can show them. */
export const service = makeNavigationService(containerRef);

/** Unlike `service`, it keeps nothing for later: what is asked before the container is ready is dropped. */
export const createNavigationService = () => {
  const navigationRef: {current: NavigationContainer | null} = {current: null};
  let isReady = false;
  let listeners: (() => void)[] = [];
  const container = (): NavigationContainer | null => (isReady ? navigationRef.current : null);
  const dispatch = (action: NavigationAction): void => container()?.dispatch(action);
  return {
    navigationRef,
    markAsReady: (): void => {
      isReady = true;
    },
    emitStateChange: (): void => {
      for (const listener of listeners) listener();
    },
    onStateChange: (listener: () => void): (() => void) => {
      listeners = [...listeners, listener];
      return () => {
        listeners = listeners.filter(other => other !== listener);
      };
    },
    push: (...target: NameAndParams): void => dispatch(push(...target)),
    navigate: (...target: NavigationTarget): void =>
      dispatch(throughStacks(navigateAction(...target), container()?.getRootState())),
    reset: (state: NavigationState): void => dispatch(reset(state, container()?.getRootState())),
    getRootState: (): NavigationRootState | undefined => container()?.getRootState(),
    getCurrentRoute: (): NavigationRoute | undefined => container()?.getCurrentRoute(),
    dispatch,
    goBack: (): void => {
      if (container()?.canGoBack()) dispatch(goBack());
    },
  };
};

export type NavigationService = ReturnType<typeof createNavigationService>;

/** "navigationService" of the core module's services. */
export const navigationService = createNavigationService();
