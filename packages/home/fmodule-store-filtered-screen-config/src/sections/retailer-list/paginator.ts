import type {Env} from '@lmco/core-runtime';
import {publicHttpApi} from '@lmco/smodule-http';
import {makePaginator} from '@lmco/utils-paginator';
import type {FetchParams} from './request';
import {makeLoadRetailerListEffect} from './request';
import type {RetailerListPage} from './server';

export const makeRetailerListPaginator = (
  {id}: Pick<Env, 'id'>,
  template: string,
  fetchParams: FetchParams,
) =>
  makePaginator<RetailerListPage, RetailerListPage>({
    mergePage: ({sections, nextPageToken}, known) => {
      // A store can move to the next page while the customer reads the previous one, so duplicates are
      // removed.
      const ids = new Set(known?.sections.map(({data}) => data.id));
      const added = sections.filter(({data}) => !ids.has(data.id));
      return {sections: [...(known?.sections ?? []), ...added], nextPageToken};
    },
    makeRequestEffect: known => ({
      requestId: id,
      effect: makeLoadRetailerListEffect(id, template, {
        ...fetchParams,
        pageToken: known?.nextPageToken ?? undefined,
      }),
    }),
    makeCancelEffect: () => publicHttpApi.abort(id),
    count: ({sections}) => sections.length,
    isEmpty: ({sections}) => sections.length === 0,
    isFull: ({nextPageToken}) => !nextPageToken,
  });
