/** The state of a page that consists of shelves, some of which load their own content. */
type Shelf = {readonly type: string; readonly data: object};

export type ShelfPage = {
  readonly title: string;
  readonly backgroundImage?: string | null;
  readonly videoConfig?: unknown;
  readonly shelves: readonly Shelf[];
};

export type ShelfPageState =
  | {readonly type: 'Loading'}
  | {readonly type: 'Ready' | 'Refreshing'; readonly data: ShelfPage}
  | {readonly type: 'Error'; readonly data: {readonly error: unknown}};

export const loadingState: ShelfPageState = {type: 'Loading'};
export const makeReadyState = (data: ShelfPage): ShelfPageState => ({type: 'Ready', data});
export const makeRefreshingState = (data: ShelfPage): ShelfPageState => ({type: 'Refreshing', data});
export const makeErrorState = (error: unknown): ShelfPageState => ({type: 'Error', data: {error}});

const makeUpdateShelf =
  (type: string) =>
  (state: ShelfPageState, data: object): ShelfPageState =>
    state.type === 'Ready' || state.type === 'Refreshing'
      ? {
          ...state,
          data: {
            ...state.data,
            shelves: state.data.shelves.map(shelf => (shelf.type === type ? {...shelf, data} : shelf)),
          },
        }
      : state;

export const updateStoresShelf = makeUpdateShelf('STORES');
export const updateRestaurantsShelf = makeUpdateShelf('RESTAURANTS');

const makeSelectShelf =
  (wanted: string) =>
  (shelves: readonly Shelf[]): object | undefined =>
    shelves.find(({type}) => type === wanted)?.data;

export const selectStoresShelf = makeSelectShelf('STORES');
export const selectRestaurantsShelf = makeSelectShelf('RESTAURANTS');

export const selectShelvesTags = (shelves: readonly Shelf[]): readonly string[] =>
  shelves.flatMap(({data}) => ('tag' in data && typeof data.tag === 'string' && data.tag) || []);

const isLoadingStores = ({shelves}: ShelfPage): boolean => {
  const stores = selectStoresShelf(shelves);
  return stores !== undefined && 'isLoading' in stores && stores.isLoading === true;
};

/** Returns the data that the page's view needs. */
export const selector = (state: ShelfPageState) => {
  const loaded = state.type === 'Ready' || state.type === 'Refreshing' ? state.data : undefined;
  const isLoading = loaded ? isLoadingStores(loaded) : state.type === 'Loading';
  const page = isLoading ? undefined : loaded;
  return {
    isRefreshing: state.type === 'Refreshing',
    isLoading,
    hasData: page !== undefined,
    error: state.type === 'Error' ? state.data.error : null,
    title: page?.title ?? null,
    backgroundImage: page?.backgroundImage ?? null,
    headerType: page?.backgroundImage ? ('absolute' as const) : ('sticky' as const),
    shelves: page?.shelves ?? null,
    videoConfig: page?.videoConfig,
  };
};
