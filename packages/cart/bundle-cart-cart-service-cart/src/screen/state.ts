/** Height of the bar with the button before it has been laid out. */
export const INITIAL_SUBMIT_BUTTON_HEIGHT = 88;

export const ECartState = {
  Initial: 'initial',
  Ready: 'ready',
  /** The way to the checkout has begun: what was pressed last is still being written. */
  BeforeProcessing: 'beforeProcessing',
  Processing: 'processing',
  /** There is nothing to show, and the service can't be asked. */
  Error: 'error',
} as const;
export type ECartState = (typeof ECartState)[keyof typeof ECartState];

export type TabRoute = {
  /** The id of the store's part of the cart. */
  readonly key: string;
  readonly title: string;
  readonly retailerImage: string;
  readonly retailerLogo: string;
  readonly retailerName: string;
  readonly backgroundColor: string;
  readonly storeId: number;
  readonly retailerId: number;
  readonly accessibilityLabel: string;
  /** How its goods reach the customer, where the shop has another part that goes the other way. */
  readonly way?: string | undefined;
};

export type TabBarState = {
  /** The selected tab: the button is about its store. */
  readonly index: number;
  /** The tab that shows. */
  readonly nativeIndex: number | null;
  readonly routes: readonly TabRoute[];
};

/** The store's part of the cart that the button is about. */
export type CurrentCluster = {
  readonly currentClusterId: string | undefined;
  /** Roubles. */
  readonly currentClusterPrice: number | undefined;
  readonly currentClusterStoreId: string | undefined;
};

/** The module of a tab, which wants to hear of the cart. */
export type RegisteredTab = {readonly clusterId: string; readonly instanceId: string};

/** What goes to the checkout is settled by the press: whatever the cart brings meanwhile changes nothing about it. */
export type Placing = {
  readonly clusterId: string;
  readonly storeId: string;
  /** What the customer saw, by its skus. */
  readonly goods: readonly string[];
  /** Tells this press from an earlier one, whose answers may still come. */
  readonly startedAt: number;
};

export type Refused = {readonly clusterId: string; readonly hasTooFewGoods: boolean};

export type InitialData = {
  readonly isCartServiceEnabled: boolean;
  readonly isRecsBeforeCheckoutEnabled: boolean;
};

export type CartData = InitialData &
  CurrentCluster & {
    /** By their parts of the cart. */
    readonly registeredTabs: Readonly<Record<string, RegisteredTab>>;
    readonly isFocused: boolean;
    /** By parts of the cart: how high notices must stand to leave the button free. */
    readonly bottomNotificationMarginsMap: Readonly<Record<string, number>>;
    readonly tabBarState: TabBarState;
    /** The customer has pressed a tab: from then on none opens by itself for the store that the page was opened for. */
    readonly isTabChosen?: boolean;
    /** The store to whose part the goods of a tab have gone, and the customer with them. */
    readonly followedStoreId?: number;
    /** Where the tab of the chosen store is, which has only just appeared. */
    readonly postponedNextSelectedIndex: number | null;
    /** Their last goods were taken out on this page. */
    readonly emptiedTabs: readonly string[];
    readonly isOrderProcessing: boolean;
    readonly isOrderFromCartService: boolean;
    readonly isProductCentric: boolean;
    readonly placing?: Placing | undefined;
    /** No checkout has opened for it: what has become of it is told as soon as the cart has been read again. */
    readonly refused?: Refused | undefined;
    /** Goods of which the customer knows that they aren't ordered: a cart that hasn't heard of it keeps nobody. */
    readonly knownMissing: readonly string[];
    /** The parts of the cart that the customer has said they will collect. */
    readonly confirmedPickups: readonly string[];
    /** The service is asked for the cart: as the page opens, or later; it has changed since then. */
    readonly sync?: 'opening' | 'running' | 'outdated' | undefined;
  };

export type CartState = {readonly type: ECartState; readonly data: CartData};

export const NO_CLUSTER: CurrentCluster = {
  currentClusterId: undefined,
  currentClusterPrice: undefined,
  currentClusterStoreId: undefined,
};

export const NO_TABS: TabBarState = {index: 0, nativeIndex: null, routes: []};

export const initialStateUpdater = (initial: InitialData): CartState => ({
  type: ECartState.Initial,
  data: {
    ...NO_CLUSTER,
    ...initial,
    registeredTabs: {},
    isFocused: false,
    bottomNotificationMarginsMap: {},
    tabBarState: NO_TABS,
    postponedNextSelectedIndex: null,
    emptiedTabs: [],
    isOrderProcessing: false,
    isOrderFromCartService: false,
    isProductCentric: false,
    knownMissing: [],
    confirmedPickups: [],
  },
});
