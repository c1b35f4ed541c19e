import type {Goal} from './server';

type EmptyData = {
  readonly hiddenGoalsIds: readonly string[];
  readonly featureFlags: {readonly isRetailerGoalsEnabled: boolean};
};
type LoadedData = EmptyData & {readonly goals: readonly Goal[]};

export type State =
  | {readonly type: 'LOADING_STATE' | 'FAILED_STATE' | 'EMPTY_STATE'; readonly data: EmptyData}
  | {readonly type: 'LOADED_STATE'; readonly data: LoadedData};
export type LoadedState = Extract<State, {readonly type: 'LOADED_STATE'}>;

export const makeLoadingState = (data: EmptyData): State => ({type: 'LOADING_STATE', data});
export const makeFailedState = (data: EmptyData): State => ({type: 'FAILED_STATE', data});
export const makeEmptyState = (data: EmptyData): State => ({type: 'EMPTY_STATE', data});
export const makeLoadedState = (data: LoadedData): State => ({type: 'LOADED_STATE', data});

export const isLoadedState = (state: State): state is LoadedState => state.type === 'LOADED_STATE';

/** Returns the state for a carousel, without the goals that the customer has hidden. */
export const goalsBannersCarouselSelector = (state: State): State => {
  if (!isLoadedState(state)) return state;
  const {hiddenGoalsIds, featureFlags} = state.data;
  const goals = state.data.goals.filter(({id}) => !hiddenGoalsIds.includes(id));
  return goals.length > 0
    ? makeLoadedState({...state.data, goals})
    : makeEmptyState({
        hiddenGoalsIds,
        featureFlags: {isRetailerGoalsEnabled: featureFlags.isRetailerGoalsEnabled},
      });
};
