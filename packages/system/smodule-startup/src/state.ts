import type {ShipAddress} from '@lmco/core-utils';
import type {NavigationState} from '@lmco/smodule-navigation';

export const EStateType = {Initial: 'Initial', Syncing: 'Syncing', Idle: 'Idle'} as const;

/** The data that decides where the app opens. */
export type SyncResult = {
  readonly orderAddress: ShipAddress | null;
  /** `null` if the server doesn't say. */
  readonly haveStories: boolean | null;
  /** Whether a customer without an address has saved ones to choose from. */
  readonly haveSavedAddresses?: boolean;
};

type SharedData = {
  readonly transactionName?: string;
  readonly isNavigationReady: boolean;
  /** Set while a requested start waits for the shared services. */
  readonly isStartAwaited?: boolean;
  /** Set when the customer has seen a first screen. Later runs open the app again without a splash screen. */
  readonly isSplashHidden?: boolean;
  readonly isAddressWatched?: boolean;
};

type WithNavigation = {
  /** A navigation state that waits until the navigation is ready. */
  readonly initialNavigationState?: NavigationState;
};

export type InitialState = WithNavigation & {readonly type: 'Initial'; readonly data: SharedData};
export type SyncingState = WithNavigation & {
  readonly type: 'Syncing';
  readonly data: SharedData & {readonly startAfterSync: boolean};
};
export type IdleState = WithNavigation & {
  readonly type: 'Idle';
  readonly data: SharedData &
    SyncResult & {
      /**
       * The link that opened the app waits until the chosen screen is visible and the customer has an
       * address.
       */
      readonly needToHandleDeeplink: boolean;
      /** It couldn't be found out where the customer's orders are delivered. */
      readonly isSyncFailed?: boolean;
    };
};
export type State = InitialState | SyncingState | IdleState;

export const initialStateUpdater = (isNavigationReady = false, transactionName?: string): InitialState => ({
  type: EStateType.Initial,
  data: {isNavigationReady, transactionName},
});

export const syncingStateUpdater = (fields: Partial<SyncingState['data']> = {}): SyncingState => ({
  type: EStateType.Syncing,
  data: {startAfterSync: false, isNavigationReady: false, ...fields},
});

export const idleStateUpdater = (
  previous: State,
  fields: SyncResult & {readonly needToHandleDeeplink?: boolean; readonly isSyncFailed?: boolean},
): IdleState => ({
  type: EStateType.Idle,
  data: {
    needToHandleDeeplink: false,
    transactionName: previous.data.transactionName,
    isNavigationReady: previous.data.isNavigationReady,
    isSplashHidden: previous.data.isSplashHidden,
    isAddressWatched: previous.data.isAddressWatched,
    ...fields,
  },
});

export const emptyIdleStateUpdater = (previous: State): IdleState =>
  previous.type === EStateType.Idle
    ? previous
    : idleStateUpdater(previous, {orderAddress: null, haveStories: null});

export const navigationStateUpdater = <S extends State>(
  previous: S,
  initialNavigationState?: NavigationState,
): S => ({
  ...previous,
  initialNavigationState,
});
