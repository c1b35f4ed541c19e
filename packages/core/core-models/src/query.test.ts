import {withResolvers} from '@lmco/core-utils';
import {describe, expect, it, vi} from 'vitest';
import type {Query, QueryDescription} from './query';
import {initCommonMutation, initMutation, queryComposer, queryContainer} from './query';

const makeHeldFetch = () => {
  const requests: {
    readonly params: unknown;
    readonly answer: (data: string) => void;
    readonly fail: () => void;
  }[] = [];
  const fetchFn = vi.fn((params: unknown) => {
    const {promise, resolve, reject} = withResolvers<string>();
    requests.push({params, answer: resolve, fail: () => reject(new Error('lost'))});
    return promise;
  });
  return {requests, fetchFn};
};

describe('a query', () => {
  it('is shared for the same key and parameters, and loads only once', async () => {
    const {requests, fetchFn} = makeHeldFetch();
    const saveData = vi.fn();
    const {getQuery} = queryContainer();
    const get = (id: number) => getQuery({params: {key: 'order', params: {id}}, fetchFn, saveData});
    expect(get(1)).toBe(get(1));
    expect(get(1)).not.toBe(get(2));
    const both = [get(1).initialFetch(), get(1).initialFetch()];
    requests[0]?.answer('one');
    await Promise.all(both);
    await get(1).initialFetch();
    expect([fetchFn.mock.calls, saveData.mock.calls]).toEqual([[[{id: 1}]], [[['one']]]]);
    expect(get(1).getLoadingState()).toEqual({isLoading: false, isLoaded: true});
  });

  it('can load again after a failure', async () => {
    const {requests, fetchFn} = makeHeldFetch();
    const query = queryContainer().getQuery({params: {key: 'order'}, fetchFn});
    const first = query.initialFetch();
    requests[0]?.fail();
    await expect(first).rejects.toThrow('lost');
    expect(query.getLoadingState()).toMatchObject({isLoaded: false, error: new Error('lost')});
    const second = query.initialFetch();
    requests[1]?.answer('x');
    await second;
    expect(query.getLoadingState()).toEqual({isLoading: false, isLoaded: true});
  });

  it('ignores an outdated response, and one that arrives after its removal', async () => {
    const {requests, fetchFn} = makeHeldFetch();
    const saveData = vi.fn();
    const query = queryContainer().getQuery({params: {key: 'order'}, fetchFn, saveData});
    const runs = [query.initialFetch(), query.reload(), query.reload()];
    requests[1]?.answer('middle');
    requests[2]?.answer('new');
    requests[0]?.answer('old');
    await Promise.all(runs);
    const last = query.reload();
    query.remove();
    requests[3]?.answer('gone');
    await last;
    expect(saveData.mock.calls).toEqual([[['new']]]);
  });

  it('loads further pages until there are no more', async () => {
    const saveData = vi.fn();
    const query = queryContainer().getQuery({
      params: {key: 'list', params: 1},
      fetchFn: async (page: number) => `page ${page}`,
      saveData,
      getNextPage: (_, page) => (page < 2 ? page + 1 : null),
    });
    await query.initialFetch();
    await query.fetchNextPage();
    await query.fetchNextPage();
    expect(saveData.mock.calls.at(-1)).toEqual([['page 1', 'page 2']]);
    expect(saveData).toHaveBeenCalledTimes(2);
  });
});

describe('a composer of queries', () => {
  const setUp = (changes: readonly Partial<QueryDescription<{id: number}>>[]) => {
    const log: string[] = [];
    const {getQuery} = queryContainer();
    const descriptions = changes.map(
      (change, i): QueryDescription<{id: number}> => ({
        isImportant: true,
        isNeedReload: false,
        getQuery: params =>
          getQuery({
            params: {key: `q${i}`, params},
            fetchFn: async ({id}) => log.push(`q${i} ${id}`),
          }) as Query,
        ...change,
      }),
    );
    return {log, fetcher: queryComposer(...descriptions).getDataFetcher};
  };

  it('waits for important queries, and ignores failures of the others', async () => {
    const never: Partial<Query> = {
      initialFetch: () => new Promise(() => {}),
      getLoadingState: () => ({isLoading: true, isLoaded: false}),
    };
    const lost: Partial<Query> = {...never, initialFetch: () => Promise.reject(new Error('lost'))};
    const others = [never, lost].map(query => ({isImportant: false, getQuery: () => query as Query}));
    const {fetcher} = setUp([{}, ...others]);
    expect(await fetcher({id: 1})()).toEqual([]);
    const strict = setUp([{}, {getQuery: () => lost as Query}]);
    await expect(strict.fetcher({id: 1})()).rejects.toThrow('lost');
  });

  it('reloads queries if needed, replaces those with new parameters and skips disabled ones', async () => {
    const {log, fetcher} = setUp([{isNeedReload: true}, {}, {isEnabled: () => false}]);
    await fetcher({id: 1})();
    await fetcher({id: 1})();
    await fetcher()();
    await fetcher([{id: 1}, {id: 2}, {id: 2}])();
    expect(log).toEqual(['q0 1', 'q1 1', 'q0 1', 'q0 1', 'q0 1', 'q1 2']);
    await expect(fetcher([{id: 1}])()).rejects.toThrow('params count does not match');
  });
});

describe('a mutation', () => {
  it.each(['mutationFn', 'onSave', 'onSuccess'] as const)(
    'never rejects, even if %s throws',
    async culprit => {
      const calls: string[] = [];
      const step = (name: string) => async () => {
        calls.push(name);
        if (name === culprit) throw new Error(name);
        return 5;
      };
      const {mutate, mutationState} = initMutation({
        mutationFn: step('mutationFn'),
        onSave: step('onSave'),
        onSuccess: () => {
          calls.push('onSuccess');
          if (culprit === 'onSuccess') throw new Error('onSuccess');
        },
        onError: () => calls.push('onError'),
        onSettled: () => calls.push('onSettled'),
      });
      expect(await mutate()).toBeUndefined();
      expect(calls.slice(-3)).toEqual([culprit, 'onError', 'onSettled']);
      expect(mutationState.getValue()).toEqual({loading: false, error: new Error(culprit)});
    },
  );

  it('ignores a second call while one is running if `preventNext` is set', async () => {
    const mutationFn = vi.fn(async (id: number) => id);
    const {mutate} = initMutation({mutationFn, preventNext: true});
    expect(await Promise.all([mutate(1), mutate(2)])).toEqual([1, undefined]);
    expect([await mutate(3), mutationFn.mock.calls.length]).toEqual([3, 2]);
  });

  it('aborts the previous call with the same key', async () => {
    const signals: AbortSignal[] = [];
    const {mutate} = initCommonMutation(
      async ({api, params}: {api: string; params: number}, signal) => {
        signals.push(signal);
        return `${api} ${params}`;
      },
      {api: 'a'},
    );
    const results = [
      mutate({key: 'x', params: 1}),
      mutate({key: 'x', params: 2}),
      mutate({key: 'y', params: 3}),
    ];
    expect(await Promise.all(results)).toEqual(['a 1', 'a 2', 'a 3']);
    expect(signals.map(({aborted}) => aborted)).toEqual([true, false, false]);
  });
});
