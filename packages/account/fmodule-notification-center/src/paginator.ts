import {makeCancelHttpEffect, Paths, publicHttpApi} from '@lmco/smodule-http';
import type {Page} from '@lmco/smodule-notifications';
import {PageDTOSchema} from '@lmco/smodule-notifications';
import type {Paginator} from '@lmco/utils-paginator';
import {makePaginator} from '@lmco/utils-paginator';
import {msgs} from './messages';
import type {Pages} from './state';

export const NOTIFICATIONS_LIMIT = 20;

/** Creates the paginator for the history of one tab. */
export const makeNotificationsPaginator = (
  moduleId: string,
  typeNotification: string,
): Paginator<Page, Pages> =>
  makePaginator({
    mergePage: (page, pages = []) => [...pages, page],
    isEmpty: pages => pages.every(({items}) => items.length === 0),
    // An empty page is always the last one, because the next request needs the id of the last notification.
    isFull: pages => {
      const last = pages.at(-1);
      return last !== undefined && (last.isLastBatch || last.items.length === 0);
    },
    makeRequestEffect: pages => {
      const lastId = pages?.at(-1)?.items.at(-1)?.id;
      return {
        requestId: typeNotification,
        effect: publicHttpApi.get({
          path: Paths.notification.history({
            typeNotification,
            limit: NOTIFICATIONS_LIMIT,
            ...(lastId !== undefined && {lastNotificationId: String(lastId)}),
          }),
          schema: PageDTOSchema,
          requestId: typeNotification,
          extra: typeNotification,
          invoker: {moduleId, resultMsg: msgs.RECEIVE_NOTIFICATIONS.type},
        }),
      };
    },
    makeCancelEffect: () => makeCancelHttpEffect(typeNotification),
  });
