import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages} from '@lmco/utils-paginator';
import type {FetchRequest} from './messages';
import type {Representative, RepresentativesPage} from './server';

export type Pages = readonly RepresentativesPage[];
export type ListState = PaginationState<Pages>;

export type LoadingOperation = 'ASSIGN' | 'CREATE' | 'REMOVE' | 'UPDATE_CODE';

export type ReadyData = {
  readonly companyId: number;
  readonly representatives: ListState;
  /** The running operation for each representative, by their id. */
  readonly userOperations: ReadonlyMap<number, LoadingOperation>;
  readonly isSearching: boolean;
  /** The search text as typed. */
  readonly searchQuery: string;
  /** The search text of the list that is shown. */
  readonly appliedSearch: string;
  /** The caller that waits for the customer's role, while pages are loaded until the customer is found. */
  readonly request: FetchRequest | null;
  /** Whether the next page has failed to load. It is only loaded again if the customer retries. */
  readonly isNextPageFailed: boolean;
};

export type State =
  | {readonly type: 'IDLE' | 'ERROR'; readonly data?: undefined}
  | {readonly type: 'LOADING' | 'READY'; readonly data: ReadyData};

export const makeIdle = (): State => ({type: 'IDLE'});

export const makeReady = ({
  companyId,
  representatives,
  searchQuery = '',
}: Pick<ReadyData, 'companyId' | 'representatives'> & {readonly searchQuery?: string}): State & {
  readonly data: ReadyData;
} => ({
  type: 'READY',
  data: {
    companyId,
    representatives,
    userOperations: new Map(),
    isSearching: false,
    searchQuery,
    appliedSearch: '',
    request: null,
    isNextPageFailed: false,
  },
});

export const handleLoadingOperationUpdater =
  (state: State, action: 'ADD' | 'REMOVE', operation: LoadingOperation) =>
  (id: number): State => {
    if (state.type !== 'READY') return state;
    const userOperations = new Map(state.data.userOperations);
    if (action === 'ADD') userOperations.set(id, operation);
    else userOperations.delete(id);
    return {...state, data: {...state.data, userOperations}};
  };

export const listRepresentatives = (list: ListState): readonly Representative[] =>
  hasPages(list) ? list.data.data.flatMap(({data}) => data) : [];

/** Returns what a list shows: everybody, or only those who can become the main representative. */
export const getSearchRepresentativeState = (includesMain: boolean) => (state: State) => {
  if (state.type !== 'READY') return {type: 'IDLE'} as const;
  const {representatives, searchQuery, appliedSearch, isNextPageFailed} = state.data;
  const shown = {type: representatives.type, searchQuery, appliedSearch, isNextPageFailed};
  return hasPages(representatives)
    ? {
        ...shown,
        representative: listRepresentatives(representatives).filter(({main}) => includesMain || !main),
      }
    : shown;
};
export type SearchState = ReturnType<ReturnType<typeof getSearchRepresentativeState>>;
