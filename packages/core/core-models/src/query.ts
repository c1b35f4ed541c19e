import type {Observable} from '@lmco/core-utils';
import {BehaviorSubject, isEmpty, isEqual, isNil, noop} from '@lmco/core-utils';
import type {Atom} from './atom';

export type QueryOptions<Data, Params = undefined> = {
  readonly params: {readonly key: string; readonly params?: Params};
  readonly fetchFn: (params: Params) => Promise<Data>;
  /** Receives all loaded pages. A query without paging has one. */
  readonly saveData?: (pages: readonly Data[]) => unknown;
  readonly getNextPage?: (lastPage: Data, params: Params) => Params | null | undefined;
};

export type QueryLoadingState = {
  readonly isLoading: boolean;
  readonly isLoaded: boolean;
  readonly error?: unknown;
};

export interface Query<Params = unknown> {
  /** Loads the data once. Calls during the request wait for the same response. */
  initialFetch(): Promise<void>;
  reload(): Promise<void>;
  /** Loads the next page, if there is one. */
  fetchNextPage(): Promise<void>;
  getLoadingState(): QueryLoadingState;
  observe(): Observable<QueryLoadingState>;
  getParams(): Params;
  /** Removes the query from its cache. A response that arrives later is ignored. */
  remove(): void;
}

const makeQuery = <Data, Params>(
  {params: {params}, fetchFn, saveData, getNextPage}: QueryOptions<Data, Params>,
  onRemove: () => void,
): Query<Params> => {
  const own = params as Params;
  const state = new BehaviorSubject<QueryLoadingState>({isLoading: false, isLoaded: false});
  let pages: readonly Data[] = [];
  let pageParams = own;
  let running: Promise<void> | undefined;
  /** Number of the latest request. Responses to earlier ones are ignored. */
  let latestRequestNumber = 0;

  const load = (requestedParams: Params, isFirst: boolean): Promise<void> => {
    const requestNumber = ++latestRequestNumber;
    const isOutdated = () => requestNumber !== latestRequestNumber;
    const work = async () => {
      const {isLoaded} = state.getValue();
      state.next({isLoading: true, isLoaded});
      try {
        const page = await fetchFn(requestedParams);
        if (isOutdated()) return;
        pages = isFirst ? [page] : [...pages, page];
        pageParams = requestedParams;
        await saveData?.(pages);
        if (!isOutdated()) state.next({isLoading: false, isLoaded: true});
      } catch (error) {
        if (!isOutdated()) state.next({isLoading: false, isLoaded, error});
        throw error;
      } finally {
        if (!isOutdated()) running = undefined;
      }
    };
    running = work();
    return running;
  };

  return {
    initialFetch: () => running ?? (state.getValue().isLoaded ? Promise.resolve() : load(own, true)),
    reload: () => load(own, true),
    fetchNextPage: async () => {
      await running;
      const last = pages.at(-1);
      const requestedParams = last === undefined ? undefined : getNextPage?.(last, pageParams);
      if (!isNil(requestedParams)) await load(requestedParams as Params, false);
    },
    getLoadingState: () => state.getValue(),
    observe: () => state.asObservable(),
    getParams: () => own,
    remove: () => {
      latestRequestNumber++;
      onRemove();
    },
  };
};

export type QueryCache = {
  readonly find: (key: string, params: unknown) => Query | undefined;
  readonly add: (key: string, query: Query) => void;
  readonly remove: (key: string, params?: unknown) => void;
};

export const createQueryCache = (): QueryCache => {
  const queries = new Map<string, readonly Query[]>();
  const find = (key: string, params: unknown) =>
    queries.get(key)?.find(query => isEqual(query.getParams(), params));
  return {
    find,
    add: (key, query) => queries.set(key, [...(queries.get(key) ?? []), query]),
    remove: (key, params) => {
      const left = queries.get(key)?.filter(query => !isEqual(query.getParams(), params)) ?? [];
      if (left.length > 0) queries.set(key, left);
      else queries.delete(key);
    },
  };
};

export type MutationState = {readonly loading: boolean; readonly error?: unknown};

export type MutationOptions<Argument, Data> = {
  readonly mutationFn: (argument: Argument) => Promise<Data>;
  readonly onSave?: (data: Data) => unknown;
  readonly onSuccess?: (data: Data) => void;
  readonly onError?: (error: unknown) => void;
  readonly onSettled?: () => void;
  /** Ignores calls while another one is running. */
  readonly preventNext?: boolean;
};

/**
 * Creates a function that changes data on the server. It never rejects: errors are stored in `mutationState`.
 */
export const initMutation = <Argument = void, Data = unknown>({
  mutationFn,
  onSave,
  onSuccess,
  onError,
  onSettled,
  preventNext = false,
}: MutationOptions<Argument, Data>) => {
  const mutationState = new BehaviorSubject<MutationState>({loading: false});
  const mutate = async (argument: Argument): Promise<Data | undefined> => {
    if (preventNext && mutationState.getValue().loading) return undefined;
    mutationState.next({loading: true});
    try {
      const data = await mutationFn(argument);
      await onSave?.(data);
      mutationState.next({loading: false});
      onSuccess?.(data);
      return data;
    } catch (error) {
      mutationState.next({loading: false, error});
      onError?.(error);
      return undefined;
    } finally {
      onSettled?.();
    }
  };
  return {mutationState, mutate};
};

type KeyedParams<Params> = {readonly key: string; readonly params: Params};

/** Like `initMutation`, with fixed dependencies. A new call aborts the previous one with the same key. */
export const initCommonMutation = <Params, Data, Dependencies extends object>(
  run: (context: Dependencies & {readonly params: Params}, signal: AbortSignal) => Promise<Data>,
  dependencies: Dependencies,
) => {
  const running = new Map<string, AbortController>();
  const {mutate, mutationState} = initMutation({
    mutationFn: async ({key, params}: KeyedParams<Params>) => {
      running.get(key)?.abort();
      const controller = new AbortController();
      running.set(key, controller);
      try {
        return await run({...dependencies, params}, controller.signal);
      } finally {
        if (running.get(key) === controller) running.delete(key);
      }
    },
  });
  return {mutate, observe: () => mutationState.asObservable()};
};

/** Creates queries and caches them by key and parameters. */
export const queryContainer = (cache: QueryCache = createQueryCache()) => ({
  getQuery: <Data, Params = undefined>(options: QueryOptions<Data, Params>): Query<Params> => {
    const {key, params} = options.params;
    const known = cache.find(key, params);
    if (known) return known as Query<Params>;
    const query = makeQuery(options, () => cache.remove(key, params));
    cache.add(key, query as Query);
    return query;
  },
  removeQuery: cache.remove,
  initMutation,
});

export type QueryContainer = ReturnType<typeof queryContainer>;

/** Loads the customer's favourites into an atom. */
export const createFavoritesSkuListQuery = <Sku>({
  fetchFn,
  skuListAtom,
  queryContainer: {getQuery},
}: {
  readonly fetchFn: () => Promise<readonly Sku[]>;
  readonly skuListAtom: Atom<readonly Sku[]>;
  readonly queryContainer: QueryContainer;
}): Query<undefined> =>
  getQuery({
    params: {key: 'favoritesSkuList'},
    fetchFn,
    saveData: ([list]) => list && skuListAtom.reset(list),
  });

export type QueryDescription<Params> = {
  readonly getQuery: (params: Params) => Query;
  /** Whether the fetcher waits for this query and fails if it fails. */
  readonly isImportant: boolean;
  readonly isNeedReload: boolean;
  readonly isEnabled?: () => boolean;
};

const hasParams = (params: unknown): boolean =>
  typeof params === 'object' ? !isEmpty(params) : params !== undefined && params !== '';

/** Loads several queries together. It waits only for the important ones. */
export const queryComposer = <Params>(...descriptions: readonly QueryDescription<Params>[]) => {
  let queries: readonly Query[] = [];

  const reuseOrCreateQuery = (
    {getQuery}: QueryDescription<Params>,
    params: Params,
    known: Query | undefined,
  ): Query => {
    if (known === undefined) return getQuery(params);
    if (!hasParams(params) || isEqual(params, known.getParams())) return known;
    known.remove();
    return getQuery(params);
  };

  const run = async ({isEnabled, isNeedReload}: QueryDescription<Params>, query: Query): Promise<void> => {
    if (isEnabled?.() === false) return;
    await (query.getLoadingState().isLoaded && isNeedReload ? query.reload() : query.initialFetch());
  };

  return {
    getDataFetcher: (params?: Params | readonly Params[]) => async (): Promise<never[]> => {
      if (queries.length > 0 && Array.isArray(params) && params.length !== queries.length)
        throw new Error('QueryComposer error, params count does not match to queries count!');
      const known = queries;
      const paramsAt = (i: number) => (Array.isArray(params) ? params[i] : params) as Params;
      queries = descriptions.map((description, i) => reuseOrCreateQuery(description, paramsAt(i), known[i]));
      const important: Promise<void>[] = [];
      descriptions.forEach((description, i) => {
        const running = run(description, queries[i]!);
        if (description.isImportant) important.push(running);
        else running.catch(noop);
      });
      await Promise.all(important);
      return [];
    },
  };
};
