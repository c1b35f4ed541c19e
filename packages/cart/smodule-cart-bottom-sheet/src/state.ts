export type Data = {
  readonly currentRouteName: string | undefined;
  /** It shows one product in many stores. */
  readonly isProductCentricRoute: boolean;
  /** It is about many stores, so that the sum of one says little. */
  readonly isMultiCartView: boolean;
  readonly isCartButtonVisible: boolean;
  /** What pages have asked for, by their names. */
  readonly hiddenInRouteStateMap: Readonly<Record<string, boolean>>;
  /** The store whose goods the page shows, or else the chosen one. */
  readonly storeId: number | null;
  /** Roubles, of that store's goods. */
  readonly currentCartTotal: number;
  readonly activeCartsCount: number;
  readonly hasItemsInActiveCart: boolean;
  readonly allCartsCost: number;
  readonly isNewNavigationCartButtonBlack: boolean;
  readonly isCartServiceEnabled: boolean;
  readonly isTabbarVisible: boolean;
  readonly tabbarHeight: number;
  readonly buttonLabel: string;
  /** How high the pages' own bars are, by the pages' names: the button stands above them. */
  readonly pageBars: Readonly<Record<string, number>>;
};

export type State = {readonly type: 'READY'; readonly data: Data};

export const makeReadyState = (data: Data): State => ({type: 'READY', data});
export const updateState = ({type, data}: State, values: Partial<Data>): State => ({
  type,
  data: {...data, ...values},
});
