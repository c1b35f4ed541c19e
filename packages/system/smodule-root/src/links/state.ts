/** A link, and the data that was passed with it. */
export type OpenedLink = {
  readonly url: string;
  readonly extra?: unknown;
  /** `false` if a stranger may have written the link. */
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
    /** Whether the startup has ended, so that links are opened at once. */
    readonly isAppReady: boolean;
    /** The first screen is visible, even if it is only the map that asks for an address. */
    readonly isFirstScreenShown?: boolean;
    /** The link that opened the app, or the last one that arrived before the app was ready. */
    readonly initialDeeplink: string | null;
    readonly initialDeeplinkExtra?: unknown;
    readonly isInitialTrusted?: boolean | undefined;
    readonly isOverridden: boolean;
    readonly isInitialDeepLinkHandled: boolean;
    /** Something is running that no link may interrupt, such as a payment. */
    readonly areLinksHeld?: boolean;
    /** The last link that arrived during that time. */
    readonly heldLink?: OpenedLink | undefined;
    /** The last opened link, and when it was opened. */
    readonly lastLink?: (OpenedLink & {readonly at: number}) | undefined;
    /** Number of links that each handler instance is still processing. */
    readonly loaders: Readonly<Record<string, number>>;
  };
};

export type DeeplinkState = InitializingState | ReadyState;

export const initializingUpdater = (): InitializingState => ({
  type: EDeeplinkState.INITIALIZING,
  data: {isAppReady: false},
});

const INITIAL_DATA = {isInitialDeepLinkHandled: false, loaders: {}} as const;

/**
 * Saves the link that started the app. If the customer opened another link before that one was known, the
 * newer one stays.
 */
export const initializedUpdater = (state: DeeplinkState, initialDeeplink: string | null): ReadyState =>
  state.type === EDeeplinkState.READY && state.data.isOverridden
    ? state
    : {
        type: EDeeplinkState.READY,
        data: {...state.data, ...INITIAL_DATA, isOverridden: false, initialDeeplink},
      };

export const linkReceivedDuringInitUpdater = (
  state: DeeplinkState,
  initialDeeplink: string,
  initialDeeplinkExtra?: unknown,
  isInitialTrusted?: boolean,
): ReadyState => ({
  type: EDeeplinkState.READY,
  data: {
    ...INITIAL_DATA,
    ...state.data,
    initialDeeplink,
    initialDeeplinkExtra,
    isInitialTrusted,
    // An earlier link may have been opened already.
    isInitialDeepLinkHandled: false,
    isOverridden: true,
  },
});

const RESOLVING = '@smodule-root/resolving';

const setLoaderCount = (state: ReadyState, id: string, count: number): ReadyState => ({
  ...state,
  data: {...state.data, loaders: {...state.data.loaders, [id]: count}},
});

export const handlingUpdater = (state: ReadyState, id: string): ReadyState =>
  setLoaderCount(state, id, (state.data.loaders[id] ?? 0) + 1);

/** Stores whether the server is being asked where a link of the website leads. A newer link ends that. */
export const resolvingUpdater = (state: DeeplinkState, isResolving: boolean): DeeplinkState =>
  state.type === EDeeplinkState.READY && isResolving !== (state.data.loaders[RESOLVING] ?? 0) > 0
    ? setLoaderCount(state, RESOLVING, isResolving ? 1 : 0)
    : state;

/** An end without a start returns the same object, so that subscribers aren't notified. */
export const processByHandlerEndUpdater = (state: ReadyState, id: string): ReadyState => {
  const count = state.data.loaders[id] ?? 0;
  return count === 0 ? state : setLoaderCount(state, id, count - 1);
};
