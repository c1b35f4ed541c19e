export type State = {
  readonly data: {
    readonly showOnboarding: boolean;
    /** Both conditions are false until they are known. */
    readonly isTimeToShow: boolean;
    readonly areNotificationsForbidden: boolean;
  };
};

export const initialState: State = {
  data: {showOnboarding: false, isTimeToShow: false, areNotificationsForbidden: false},
};

export const withConditions = (
  {data}: State,
  change: Partial<Pick<State['data'], 'isTimeToShow' | 'areNotificationsForbidden'>>,
): State => {
  const {isTimeToShow, areNotificationsForbidden} = {...data, ...change};
  return {
    data: {
      isTimeToShow,
      areNotificationsForbidden,
      showOnboarding: isTimeToShow && areNotificationsForbidden,
    },
  };
};

export const selector = ({data}: State) => ({visible: data.showOnboarding});
