export type State = {
  readonly data: {
    readonly showOnboarding: boolean;
    /** Both conditions are false until they are known. */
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
