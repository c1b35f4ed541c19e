/** A link with what its opener sent along. */
export type OpenedLink = {
  readonly url: string;
  readonly extra?: unknown;
  /** Whoever opens a stranger's link says false. */
  readonly isOwn?: boolean | undefined;
};

export const EDeeplinkState = {INITIALIZING: 'INITIALIZING', READY: 'READY'} as const;

export type InitializingState = {
  readonly type: typeof EDeeplinkState.INITIALIZING;
  readonly data: {readonly isAppReady: false};
};

export type ReadyState = {
  readonly type: typeof EDeeplinkState.READY;
  readonly data: {
    /** Whether the start has ended and links may be handled at once. */
    readonly isAppReady: boolean;
    /** The customer sees where the app has opened, be it only the map that asks for an address. */
    readonly isStartShown?: boolean;
    /** The link that opened the app, or the last one that came before the app was ready. */
    readonly initialDeeplink: string | null;
    readonly initialDeeplinkExtra?: unknown;
    readonly isInitialOwn?: boolean | undefined;
    readonly isOverridden: boolean;
    readonly isInitialDeepLinkHandled: boolean;
    /** Something runs that no link may lead away from, such as a payment. */
    readonly isHeld?: boolean;
    /** The last link that came meanwhile. */
    readonly heldLink?: OpenedLink | undefined;
    /** How many links each handler instance still works on. */
    readonly loaders: Readonly<Record<string, number>>;
  };
};

export type DeeplinkState = InitializingState | ReadyState;

export const initializingUpdater = (): InitializingState => ({
  type: EDeeplinkState.INITIALIZING,
  data: {isAppReady: false},
});

const FRESH = {isInitialDeepLinkHandled: false, loaders: {}} as const;

/** A link that came while the start link was still unknown is the newer wish of the customer: it stays. */
export const initializedUpdater = (state: DeeplinkState, initialDeeplink: string | null): ReadyState =>
  state.type === EDeeplinkState.READY && state.data.isOverridden
    ? state
    : {
        type: EDeeplinkState.READY,
        data: {...state.data, ...FRESH, isOverridden: false, initialDeeplink},
      };

export const linkReceivedDuringInitUpdater = (
  state: DeeplinkState,
  initialDeeplink: string,
  initialDeeplinkExtra?: unknown,
  isInitialOwn?: boolean,
): ReadyState => ({
  type: EDeeplinkState.READY,
  data: {
    ...FRESH,
    ...state.data,
    initialDeeplink,
    initialDeeplinkExtra,
    isInitialOwn,
    // One that could be followed at once may have come before.
    isInitialDeepLinkHandled: false,
    isOverridden: true,
  },
});

const RESOLVING = '@smodule-root/resolving';

const withLoader = (state: ReadyState, id: string, count: number): ReadyState => ({
  ...state,
  data: {...state.data, loaders: {...state.data.loaders, [id]: count}},
});

export const handlingUpdater = (state: ReadyState, id: string): ReadyState =>
  withLoader(state, id, (state.data.loaders[id] ?? 0) + 1);

/** The site's link is being turned into one of the app. A newer link ends that. */
export const resolvingUpdater = (state: DeeplinkState, isResolving: boolean): DeeplinkState =>
  state.type === EDeeplinkState.READY && isResolving !== (state.data.loaders[RESOLVING] ?? 0) > 0
    ? withLoader(state, RESOLVING, isResolving ? 1 : 0)
    : state;

/** An end without a start changes nothing, not even the record, so that nobody who follows it wakes up. */
export const processByHandlerEndUpdater = (state: ReadyState, id: string): ReadyState => {
  const count = state.data.loaders[id] ?? 0;
  return count === 0 ? state : withLoader(state, id, count - 1);
};
