export type Data = {
  readonly currentRouteName: string | undefined;
  /** Whether the screen shows one product in many stores. */
  readonly isProductCentricRoute: boolean;
  /** Whether the screen is about many stores, so that the total of one says little. */
  readonly isMultiCartView: boolean;
  readonly isCartButtonVisible: boolean;
  /** Whether screens have asked to hide the button, by screen name. */
  readonly hiddenInRouteStateMap: Readonly<Record<string, boolean>>;
  /** The store whose products the screen shows, otherwise the chosen one. */
  readonly storeId: number | null;
  /** The total of that store's products, in roubles. */
  readonly currentCartTotal: number;
  readonly activeCartsCount: number;
  readonly hasItemsInActiveCart: boolean;
  readonly allCartsCost: number;
  readonly isNewNavigationCartButtonBlack: boolean;
  readonly isCartServiceEnabled: boolean;
  readonly isTabbarVisible: boolean;
  readonly tabbarHeight: number;
  readonly buttonLabel: string;
  /** Heights of the screens' own bars, by screen name. The button is above them. */
  readonly pageBars: Readonly<Record<string, number>>;
};

export type State = {readonly type: 'READY'; readonly data: Data};

export const makeReadyState = (data: Data): State => ({type: 'READY', data});
export const updateState = ({type, data}: State, values: Partial<Data>): State => ({
  type,
  data: {...data, ...values},
});
