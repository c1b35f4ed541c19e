import type {OpenedBy} from '../ids';

export const EStateType = {Loaded: 'Loaded'} as const;

export type StoreScreenState = {
  readonly type: typeof EStateType.Loaded;
  readonly data: {
    readonly analyticsParams: OpenedBy;
    /** Whether the customer has opened a restaurant, or the list of restaurants, from this screen. */
    readonly uxFeedback: {
      readonly hasOpenedRestaurantPage: boolean;
      readonly hasOpenedRestaurantListingPage: boolean;
    };
    readonly flags: Readonly<Record<string, never>>;
  };
};

export type InitialParams = {readonly analyticsParams: OpenedBy};

export const getInitialState = ({
  initialParams,
  flags,
}: {
  readonly initialParams: InitialParams;
  readonly flags: StoreScreenState['data']['flags'];
}): StoreScreenState => ({
  type: EStateType.Loaded,
  data: {
    analyticsParams: {...initialParams.analyticsParams},
    uxFeedback: {hasOpenedRestaurantPage: false, hasOpenedRestaurantListingPage: false},
    flags,
  },
});

const withFeedback = (
  state: StoreScreenState,
  changes: Partial<StoreScreenState['data']['uxFeedback']>,
): StoreScreenState => ({
  ...state,
  data: {...state.data, uxFeedback: {...state.data.uxFeedback, ...changes}},
});

export const updateHasOpenedRestaurantPage = (state: StoreScreenState, value: boolean): StoreScreenState =>
  withFeedback(state, {hasOpenedRestaurantPage: value});

export const updateHasOpenedRestaurantListingPage = (
  state: StoreScreenState,
  value: boolean,
): StoreScreenState => withFeedback(state, {hasOpenedRestaurantListingPage: value});

export const selectAnalyticsParams = ({data}: StoreScreenState): OpenedBy => data.analyticsParams;
