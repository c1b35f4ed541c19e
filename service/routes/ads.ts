import * as z from '@lmco/core-schema';
import type {AdsAchievementsFeedbacksResponseSchema} from '../../packages/ads/smodule-ads-root/src/server';
import {answerFor} from '../answer';
import {drawBanner} from '../banner-maker';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import {makePage} from '../web-page';
import {creativesAt, findAdvert} from '../world/ads';
import {AD_ANIMATION_ROUTE, bubbles} from '../world/ads-animation';
import {AD_PICTURE_ROUTE, adSizes, drawingOf, type Shape, trackerOf} from '../world/ads-creative';
import {createEarnedCodes} from '../world/earned-codes';
import {createShelves} from '../world/shelves';

const feedbackAnswer = answerFor<typeof AdsAchievementsFeedbacksResponseSchema>();

const number = z.mapped(z.string(), Number);
const text = z.optional(z.string());

const query = z.object({
  placement_id: z.string(),
  site_id: z.string(),
  shipping_method_kind: z.string(),
  user_id: text,
  store_id: z.optional(number),
  category_id: z.optional(number),
  search_query: text,
  tags: text,
  ifa: text,
});

export const routes: Routes = (app, context) => {
  const earned = context.store(createEarnedCodes);
  const shelves = context.store(createShelves);

  app.get('/vendo/get', async request => {
    const {placement_id, store_id, category_id, search_query, tags} = read(query, request.query);
    const service = `${request.protocol}://${request.host}`;
    const adRequest = {
      service,
      tracker: trackerOf(service),
      now: context.now(),
      shelves: shelves.current,
      storeId: store_id,
      categoryId: category_id,
      query: search_query,
      brandPageId: /^bp:(.+)/.exec(tags ?? '')?.[1],
    };
    const areAdsShown = request.headers['show-ads'] !== 'false';
    const adsMode = areAdsShown ? context.flags.state('ads_world') : 'none';
    const account = context.guestOrCustomer(request);
    const data = creativesAt(placement_id, adRequest, adsMode).filter(
      ({promotionCode: code}: {promotionCode?: string}) => !code || earned.current.canUse(account?.id, code),
    );
    return {content: {data}};
  });

  app.get('/vendo/track/*', async (_, reply) => reply.status(204).send());
  /** A tracking pixel of an advertiser. */
  app.get('/ad_tracker/*', async (_, reply) => reply.status(204).send());

  app.get<{Params: {id: string}}>('/ads/achievements/feedbacks/:id', async ({params}) => {
    const advert = findAdvert(params.id);
    if (!advert) throw notFound('Такого предложения нет');
    return feedbackAnswer({data: {deeplink: 'lumeco://yours_promocodes'}});
  });

  app.get<{Params: {id: string}}>('/advertisers/:id', async ({params}, reply) => {
    const advert = findAdvert(params.id);
    if (!advert) throw notFound('Такой страницы нет');
    const {title, text: about, advertiser} = advert;
    return reply.type('text/html; charset=utf-8').send(
      makePage({
        name: advertiser,
        title,
        body: `<h1>${title}</h1><p>${about}</p><p>Делаем понемногу и рядом с вами. Ищите нас в магазинах Торвена.</p>`,
        footer: 'Это страница местного сервиса. Настоящего рекламодателя за ней нет',
      }),
    );
  });

  app.get(AD_ANIMATION_ROUTE, async () => bubbles);

  const drawn = new Map<string, Promise<Buffer>>();
  app.get<{Params: {shape: string; id: string}}>(AD_PICTURE_ROUTE, async ({params}, reply) => {
    const {shape, id} = params;
    const advert = findAdvert(id);
    if (!advert || !Object.hasOwn(adSizes, shape)) throw notFound('Такой картинки нет');
    const key = `${shape}/${id}`;
    const picture = drawn.get(key) ?? drawBanner(drawingOf(advert, shape as Shape));
    drawn.set(key, picture);
    picture.catch(() => drawn.delete(key));
    return reply
      .type('image/webp')
      .header('cache-control', 'public, max-age=86400')
      .send(await picture);
  });
};
