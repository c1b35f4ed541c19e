export type State = {
  readonly data: {
    readonly showOnboarding: boolean;
    /** Nothing is known of a condition until it is looked up. */
    readonly isTimeFor: boolean;
    readonly isForbidden: boolean;
  };
};

export const initialState: State = {data: {showOnboarding: false, isTimeFor: false, isForbidden: false}};

export const withConditions = (
  {data}: State,
  change: Partial<Pick<State['data'], 'isTimeFor' | 'isForbidden'>>,
): State => {
  const {isTimeFor, isForbidden} = {...data, ...change};
  return {data: {isTimeFor, isForbidden, showOnboarding: isTimeFor && isForbidden}};
};

export const selector = ({data}: State) => ({visible: data.showOnboarding});
