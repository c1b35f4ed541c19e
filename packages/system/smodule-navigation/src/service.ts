import {loadLateFeatures} from '@lmco/core-runtime';
import {addStackRoutes, goBack, navigateAction, navigateTo, pop, push, replace, reset} from './actions';
import {changeScreen, findScreenToClose, makeCloseAction} from './change-screen';
import type {ContainerRef, NavigationContainer} from './container';
import {containerRef} from './container';
import {hasMainPages} from './find-route';
import {withRequestedPage} from './page-address';
import {getShownScreen} from './registry';
import {runWhenRouteCloses} from './route-life';
import type {ScreenName} from './screen-table';
import {AWAITED_SCREEN} from './screens';
import type {
  NameAndParams,
  NavigationAction,
  NavigationRequest,
  NavigationRootState,
  NavigationRoute,
  NavigationState,
  NavigationTarget,
  ResetRequest,
} from './types';

type Opening = {
  /** Names of the routes that the request opens. */
  readonly names: readonly string[];
  readonly open: () => void;
};

/** Requests made before the container is ready. All services share one queue, so that the order is kept. */
const queue: Opening[] = [];

/** Features usually load sooner than this, and the screen opens without a waiting screen. */
const WAIT_MS = 300;

let isWaitScheduled = false;

/**
 * Shows that the requested screen is loading, so that a press always has an effect. The customer can retry
 * there, or go back to cancel the request.
 */
const showWaitingScreen = (ref: ContainerRef): void => {
  isWaitScheduled = false;
  const isWaiting = queue.length > 0 && ref.isIncomplete && hasMainPages(ref.getRootState());
  if (!isWaiting || ref.getCurrentRoute()?.name === AWAITED_SCREEN) return;
  ref.dispatch(navigateTo({name: AWAITED_SCREEN}));
  const {key} = ref.getCurrentRoute() ?? {};
  if (key === undefined) return;
  runWhenRouteCloses(key, () => {
    if (ref.isIncomplete) queue.length = 0;
  });
};

/** Closes the waiting screen, because the requested screen opens in its place. */
const closeWaitingScreen = (ref: ContainerRef): void => {
  if (ref.getCurrentRoute()?.name === AWAITED_SCREEN) ref.dispatch(goBack());
};

/**
 * Whether the requested screens are registered. If not, the missing features are loaded and the request
 * waits.
 */
const canOpen = (ref: ContainerRef, {names}: Opening): boolean => {
  if (!ref.isIncomplete) return true;
  const {routeNames} = ref.getRootState() ?? {};
  if (names.every(name => routeNames?.includes(name))) return true;
  void loadLateFeatures();
  if (!isWaitScheduled) setTimeout(() => showWaitingScreen(ref), WAIT_MS);
  isWaitScheduled = true;
  return false;
};

const runQueue = (ref: ContainerRef): void => {
  try {
    while (queue.length > 0 && ref.isReady()) {
      if (!canOpen(ref, queue[0]!)) return;
      // Removed from the queue before it runs, because a request that throws must not run again.
      queue.shift()!.open();
    }
  } finally {
    if (queue.length > 0 && ref.isReady() && canOpen(ref, queue[0]!))
      requestAnimationFrame(() => runQueue(ref));
  }
};

export const makeNavigationService = (ref: ContainerRef) => {
  ref.addListener('ready', () => {
    closeWaitingScreen(ref);
    runQueue(ref);
  });
  /** Uses the queue even if the container is ready, because older requests may still wait there. */
  const invoke = (open: () => void, ...names: readonly string[]): void => {
    queue.push({names, open});
    runQueue(ref);
  };
  const open = (action: NavigationAction): void => ref.dispatch(addStackRoutes(action, ref.getRootState()));
  const fromRoute = (key: string | undefined, request: () => void) => (): void => {
    if (key === undefined || ref.getCurrentRoute()?.key === key) request();
  };
  /** Without a key, the action is for the front screen, whichever that is. */
  const change =
    (routeKey: string | undefined, action: NavigationAction, frontAction = action) =>
    () => {
      const changeFront = () => ref.dispatch(frontAction);
      if (routeKey === undefined) changeFront();
      else changeScreen(routeKey, changeFront, action);
    };
  return {
    ref,
    navigate: (request: NavigationRequest): void =>
      invoke(
        fromRoute(request.requiredPrevRoute, () => open(navigateTo(request))),
        request.name,
      ),
    replace: ({name, params, requiredPrevRoute}: NavigationRequest, routeKey?: string): void =>
      invoke(
        fromRoute(requiredPrevRoute, change(routeKey, replace(...([name, params] as NameAndParams)))),
        name,
      ),
    reset: ({expectedFirstRouteKey, ...state}: ResetRequest): void =>
      invoke(
        () => {
          const root = ref.getRootState();
          if (expectedFirstRouteKey === undefined || expectedFirstRouteKey === root?.routes[0]?.key)
            ref.dispatch(reset(withRequestedPage(state, root), root));
        },
        ...state.routes.map(({name}) => name),
      ),
    pop: (count: number, routeKey?: string): void => invoke(change(routeKey, pop(count))),
    /** Repeats the request of a view whose screen wasn't registered. */
    repeat: (action: NavigationAction, name: string): void => invoke(() => open(action), name),
    back: (routeKey?: string): void =>
      invoke(change(routeKey, pop(1), routeKey === undefined ? goBack() : makeCloseAction(routeKey))),
  };
};

/** Queues requests until the app can show their screens. */
export const service = makeNavigationService(containerRef);

/** Unlike `service`, this one has no queue: requests before the container is ready are dropped. */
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
      dispatch(addStackRoutes(navigateAction(...target), container()?.getRootState())),
    reset: (state: NavigationState): void => dispatch(reset(state, container()?.getRootState())),
    getRootState: (): NavigationRootState | undefined => container()?.getRootState(),
    getCurrentRoute: (): NavigationRoute | undefined => {
      const route = container()?.getCurrentRoute();
      return route && getShownScreen(route);
    },
    dispatch,
    goBack: (): void => {
      if (container()?.canGoBack()) dispatch(goBack());
    },
  };
};

export type NavigationService = ReturnType<typeof createNavigationService>;

/** The `navigationService` among the services of the core module. */
export const navigationService = createNavigationService();

/** Like `makeCloseScreenEffect`, for code that isn't in a module. */
export const closeScreen = (...names: readonly ScreenName[]): void => {
  const routeKey = findScreenToClose('', names);
  if (routeKey !== undefined) service.back(routeKey);
};
