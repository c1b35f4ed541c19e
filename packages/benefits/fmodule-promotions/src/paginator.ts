import type {Env} from '@lmco/core-runtime';
import {makeCancelHttpEffect, Paths, publicHttpApi} from '@lmco/smodule-http';
import {makePaginator} from '@lmco/utils-paginator';
import type {Flags} from './ids';
import {msgs} from './messages';
import {type PromotionsPage, PromotionsPageHttpSchema} from './server';
import type {Pages, State} from './state';

const PER_PAGE = {carousel: 5, screen: 12};

export const makePromotionsPaginator = (
  {id, flags}: Pick<Env<Flags>, 'id' | 'flags'>,
  {lat, lon, cityId, shippingMethod, segments}: State['queryParams'],
) =>
  makePaginator<PromotionsPage, Pages>({
    mergePage: (page, pages) => [...(pages ?? []), page],
    makeRequestEffect: pages => ({
      requestId: id,
      effect: publicHttpApi.get({
        path: Paths.Promotions.NewBanners(
          {
            page: (pages?.length ?? 0) + 1,
            perPage: flags.isCarousel ? PER_PAGE.carousel : PER_PAGE.screen,
            tag: flags.shelfCode,
            shippingMethod,
            cityId,
            lat,
            lon,
          },
          segments,
        ),
        schema: PromotionsPageHttpSchema,
        requestId: id,
        extra: id,
        isLowPriority: flags.isCarousel,
        invoker: {moduleId: id, resultMsg: msgs.RECEIVE_PROMOTIONS.type},
      }),
    }),
    makeCancelEffect: () => makeCancelHttpEffect(id),
    count: pages => pages.length,
    isEmpty: pages => pages.every(({data}) => data.banners.length === 0),
    // A page without banners ends the list, even if it has a `nextPage`.
    isFull: pages => {
      const last = pages.at(-1)?.data;
      return !last?.pagination?.nextPage || last.banners.length === 0;
    },
  });
