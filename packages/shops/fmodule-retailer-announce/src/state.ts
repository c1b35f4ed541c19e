import type {AnnounceContent} from './server';

export type State =
  | {readonly type: 'INIT' | 'Loading' | 'Error' | 'Unavailable'}
  | {readonly type: 'Loaded'; readonly data: AnnounceContent};

export const makeInitState = (): State => ({type: 'INIT'});
export const makeLoadingState = (): State => ({type: 'Loading'});
export const makeLoadedState = (content: AnnounceContent): State => ({type: 'Loaded', data: {...content}});
export const makeErrorState = (): State => ({type: 'Error'});
/** The programme has no announcement. */
export const makeUnavailableState = (): State => ({type: 'Unavailable'});

/** Returns the data that the screen's view needs. */
export const createSelectedState = (state: State) => {
  if (state.type !== 'Loaded') return {data: null, isLoading: state.type === 'Loading'};
  const {title, description, image, hints, addCardButton} = state.data;
  return {
    data: {
      buttonTitle: addCardButton.title,
      title,
      description,
      hints: hints.length > 0 ? hints : null,
      image,
      isPrimaryButton: true,
    },
    isLoading: false,
  };
};
