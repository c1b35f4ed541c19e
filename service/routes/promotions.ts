import {readFile} from 'node:fs/promises';
import path from 'node:path';
import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {
  MacroPromotionHttpSchema,
  ProductCarouselHttpSchema,
} from '../../packages/benefits/fmodule-macro-promotion/src/server';
import type {SegmentHttpSchema} from '../../packages/benefits/fmodule-promo-code-segment/src/server';
import type {CardsHttpSchema} from '../../packages/benefits/fmodule-promocodes/src/cards/server';
import type {PromotionsPageHttpSchema} from '../../packages/benefits/fmodule-promotions/src/server';
import {answerFor} from '../answer';
import {drawBanner} from '../banner-maker';
import type {Routes} from '../context';
import {notFound, Refusal, read} from '../errors';
import {townTime} from '../time';
import {makePage} from '../web-page';
import {createEarnedCodes} from '../world/earned-codes';
import {picturePath, pictureSizes, withoutBackground} from '../world/pictures';
import {createPromoCodes} from '../world/promo-codes';
import {
  ARTICLE_PATH,
  findPromotionPicture,
  PROMOTION_PICTURE_ROUTE,
  promotionBanners,
  VIDEO_ROUTE,
  videos,
} from '../world/promotion-banners';
import {
  codesByTag,
  macroPromotionAt,
  type PromotionQuery,
  productCarouselAt,
  promotionsAt,
} from '../world/promotions';
import {createShelves} from '../world/shelves';

const bannersAnswer = answerFor<typeof PromotionsPageHttpSchema>();
const pageAnswer = answerFor<typeof MacroPromotionHttpSchema>();
const goodsAnswer = answerFor<typeof ProductCarouselHttpSchema>();
const cardsAnswer = answerFor<typeof CardsHttpSchema>();
const segmentAnswer = answerFor<typeof SegmentHttpSchema>();

const number = z.mapped(z.string(), Number);
const texts = z.optional(z.union([z.string(), z.array(z.string())]));

const place = {
  lat: z.optional(number),
  lon: z.optional(number),
  city_id: z.optional(z.string()),
  shipping_method: z.optional(z.string()),
};
const pageQuery = z.object({...place, segment_slugs: texts});
const bannersQuery = z.object({
  ...place,
  segment_slugs: texts,
  tag: z.optional(z.string()),
  page: number,
  per_page: number,
});

/** Routes for promotions: banners, pages of offers, and the promo codes that they give away. */
export const routes: Routes = (app, context) => {
  const earned = context.store(createEarnedCodes);
  const promoCodes = context.store(createPromoCodes);
  const shelves = context.store(createShelves);
  const firstDay = context.store(() => townTime(context.now()).date);

  const serviceOf = (request: FastifyRequest) => `${request.protocol}://${request.host}`;

  const findUsable = (request: FastifyRequest, codes: readonly string[]) => {
    const history = earned.current.historyOf(context.guestOrCustomer(request)?.id);
    return codes.flatMap(code => {
      const promo = promoCodes.current.find(code);
      return promo && !promoCodes.current.customerRefusalOf(promo, history) ? [promo] : [];
    });
  };

  const promotionQueryOf = (request: FastifyRequest, query: z.infer<typeof pageQuery>): PromotionQuery => ({
    near: query.lat === undefined || query.lon === undefined ? undefined : {lat: query.lat, lon: query.lon},
    now: context.now(),
    firstDay: firstDay.current,
    service: serviceOf(request),
    shelves: shelves.current,
    method: query.shipping_method === 'pickup' ? 'pickup' : 'by_courier',
    segments: [query.segment_slugs ?? []].flat(),
    canUse: code => findUsable(request, [code]).length > 0,
  });

  app.get('/api/promo-hub/v1/banners', async request => {
    const query = read(bannersQuery, request.query);
    const {page, per_page: perPage} = query;
    const all = promotionsAt(query.tag, promotionQueryOf(request, query));
    const totalPages = Math.max(1, Math.ceil(all.length / perPage));
    return bannersAnswer({
      data: {
        banners: all.slice((page - 1) * perPage, page * perPage),
        pagination: {
          currentPage: page,
          nextPage: page < totalPages ? page + 1 : null,
          totalPages,
          perPage,
          totalCount: all.length,
        },
      },
    });
  });

  app.get<{Params: {slug: string}}>('/promo-hub/v1/marketing-pages/:slug', async request => {
    const page = macroPromotionAt(
      request.params.slug,
      promotionQueryOf(request, read(pageQuery, request.query)),
    );
    if (!page) throw notFound('Эта акция уже закончилась');
    return pageAnswer(page);
  });

  app.get<{Params: {id: string}}>('/promo-hub/v1/product-carousels/:id', async request => {
    const {lat, lon} = read(z.object({lat: number, lon: number}), request.query);
    const goods = productCarouselAt(request.params.id, {
      near: {lat, lon},
      now: context.now(),
      service: serviceOf(request),
      shelves: shelves.current,
    });
    if (!goods) throw notFound('Этой подборки больше нет');
    return goodsAnswer(goods);
  });

  app.get('/promo_codes', async request => {
    const {tags} = read(z.object({tags: z.string()}), request.query);
    const codes = tags.split(',').flatMap(tag => codesByTag[tag] ?? []);
    const service = serviceOf(request);
    return cardsAnswer({
      promotions: findUsable(request, codes).map(promo =>
        promoCodes.current.promoCodeResponseOf(promo, service),
      ),
    });
  });

  app.get('/promo_codes/segment', async request => {
    const {completedOrdersCount} = context.customer(request);
    const [promo] = findUsable(request, [completedOrdersCount === 0 ? 'ПЕРВЫЙ300' : 'ЗИМА15']);
    if (!promo) return segmentAnswer(null);
    const service = serviceOf(request);
    const {title, conditions, legalUrl} = promoCodes.current.promoCodeResponseOf(promo, service);
    return segmentAnswer({
      promocode: promo.code,
      title: `Для\u00a0вас: ${title}`,
      descriptions: conditions,
      legalUrl,
      promotionId: Number(promo.id),
      iconUrl: service + picturePath(withoutBackground('🎁'), 'bare', 240),
      iconBackgroundGradientStartColor: '#EAE4FA',
      iconBackgroundGradientEndColor: '#D6CAF5',
    });
  });

  app.get<{Params: {id: string}}>('/promotions/:id/advertiser', async (request, reply) => {
    const advertiser = promotionBanners.find(({id}) => id === request.params.id)?.advertiser;
    if (!advertiser) throw notFound('Такой рекламы нет');
    return reply.type('text/html').send(
      makePage({
        name: 'Торвен',
        title: 'О рекламе',
        body: `<h1>Это реклама</h1><p>Её разместил магазин «${advertiser}»</p>`,
        footer: 'Рекламу отбирает Торвен',
      }),
    );
  });

  app.get(ARTICLE_PATH, async (_request, reply) =>
    reply.type('text/html').send(
      makePage({
        name: 'Журнал Торвен',
        title: 'Семь завтраков за десять минут',
        body:
          '<h1>Семь завтраков за десять минут</h1>' +
          '<p>Омлет с\u00a0томатами, овсянка с\u00a0бананом, сырники из\u00a0готового теста, тост с\u00a0авокадо, ' +
          'йогурт с\u00a0орехами, яичница в\u00a0лаваше и\u00a0творог с\u00a0ягодами: по\u00a0одному на\u00a0каждый день недели.</p>',
        footer: 'Продукты для каждого есть в\u00a0Торвен',
      }),
    ),
  );

  // Phones request a video in ranges of bytes.
  app.get<{Params: {name: string}}>(VIDEO_ROUTE, async (request, reply) => {
    const {name} = request.params;
    if (!videos.includes(name)) throw notFound('Такого фильма нет');
    const film = await readFile(path.join(__dirname, '../films', name));
    reply
      .type(name.endsWith('.mp4') ? 'video/mp4' : 'image/webp')
      .header('accept-ranges', 'bytes')
      .header('cache-control', 'public, max-age=86400');
    const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
    if (from === undefined) return reply.send(film);
    const end = Math.min(to ? Number(to) : film.length, film.length - 1);
    if (Number(from) > end) throw new Refusal(416, {});
    return reply
      .code(206)
      .header('content-range', `bytes ${from}-${end}/${film.length}`)
      .send(film.subarray(Number(from), end + 1));
  });

  const drawn = new Map<string, Promise<Buffer>>();
  app.get<{Params: {size: string; name: string}}>(PROMOTION_PICTURE_ROUTE, async (request, reply) => {
    const {size, name} = request.params;
    const width = Number(/^size-(\d+)$/.exec(size)?.[1]);
    const banner = findPromotionPicture(name);
    if (!banner || !pictureSizes.some(known => known === width)) throw notFound('Такой картинки нет');
    const key = `${size}/${name}`;
    const picture = drawn.get(key) ?? drawBanner(banner, width);
    drawn.set(key, picture);
    picture.catch(() => drawn.delete(key));
    return reply
      .type('image/webp')
      .header('cache-control', 'public, max-age=86400')
      .send(await picture);
  });
};
