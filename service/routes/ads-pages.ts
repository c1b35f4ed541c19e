import * as z from '@lmco/core-schema';
import type {BrandPageResponseSchema} from '../../packages/ads/fmodule-ads-brand-page/src/server';
import type {AdsLeadFormResponseSchema} from '../../packages/ads/fmodule-ads-lead-form/src/server';
import type {
  AdsProductSelectionMetadataResponseSchema,
  ProductsResultDTOSchema,
} from '../../packages/ads/fmodule-ads-product-selection/src/server';
import type {StoresWithBrandZoneResponseSchema} from '../../packages/ads/smodule-ads-brand-zone-stores/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read, refuse} from '../errors';
import {makePage} from '../web-page';
import {findAdvert} from '../world/ads';
import {hasBrandZone} from '../world/ads-shelves';
import {createBrandPages} from '../world/brand-pages';
import {createEarnedCodes} from '../world/earned-codes';
import {readFilter} from '../world/facets';
import {findWrongAnswer, pollOf} from '../world/lead-polls';
import {findSelection, selectionMetadataOf, selectionPageOf} from '../world/product-selections';
import {createShelves} from '../world/shelves';

const brandAnswer = answerFor<typeof BrandPageResponseSchema>();
const zonesAnswer = answerFor<typeof StoresWithBrandZoneResponseSchema>();
const productsAnswer = answerFor<typeof ProductsResultDTOSchema>();
const metadataAnswer = answerFor<typeof AdsProductSelectionMetadataResponseSchema>();
const pollAnswer = answerFor<typeof AdsLeadFormResponseSchema>();

const number = z.mapped(z.string(), Number);
const ids = z.mapped(z.string(), text => text.split(',').filter(Boolean).map(Number));

const MAX_PER_PAGE = 48;

const selectionQuery = z.object({
  product_selection_id: z.string(),
  store_id: z.optional(number),
  lat: z.optional(number),
  lon: z.optional(number),
  sort: z.string(),
  products_offset: number,
  limit: number,
});

const filledPollBody = z.object({
  idempotency_key: z.string().check(z.minLength(8), z.maxLength(100)),
  data: z.object({
    answers: z.array(
      z.object({
        id: z.string(),
        value: z.optional(z.string()),
        answer_ids: z.optional(z.array(z.string())),
      }),
    ),
    accept_advertising_newsletter: z.optional(z.boolean()),
  }),
});

type ById = {Params: {id: string}};

/** Routes for the screens of a single advertiser. */
export const routes: Routes = (app, context) => {
  const brandPages = context.store(createBrandPages);
  const earned = context.store(createEarnedCodes);
  const shelves = context.store(createShelves);
  /** The submitted questionnaires by their request id, so that a retry isn't stored twice. */
  const leads = context.store(() => new Map<string, object>());

  app.get<ById>('/ads/brand_pages/:id', async request => {
    const {id} = context.customer(request);
    const page = brandPages.current.find(request.params.id, id, `${request.protocol}://${request.host}`);
    if (!page) throw notFound('Такой страницы нет');
    return brandAnswer({data: page});
  });

  app.get('/ads/placements/:id/stores', async request => {
    const {store_ids} = read(z.object({store_ids: ids}), request.query);
    const storesWithBrandZone = store_ids.filter(id => hasBrandZone(id, shelves.current));
    return zonesAnswer({storesWithBrandZone});
  });

  app.get('/product_selections', async request => {
    const query = read(selectionQuery, request.query);
    const selection = findSelection(query.product_selection_id);
    if (!selection) throw notFound('Такой подборки нет');
    const page = {
      storeId: query.store_id ?? 0,
      near: query.lat && query.lon ? {lat: query.lat, lon: query.lon} : undefined,
      sort: query.sort,
      chosen: readFilter(request.query),
      offset: query.products_offset,
      limit: Math.min(query.limit, MAX_PER_PAGE),
    };
    const responseContext = {service: `${request.protocol}://${request.host}`, now: context.now()};
    return productsAnswer(selectionPageOf(selection, shelves.current, page, responseContext));
  });

  app.get<ById>('/product_selections/:id/metadata', async request => {
    const selection = findSelection(request.params.id);
    if (!selection) throw notFound('Такой подборки нет');
    const {data} = selectionMetadataOf(selection, `${request.protocol}://${request.host}`);
    const {promocode: code} = data;
    const isOffered = code && earned.current.canUse(context.guestOrCustomer(request)?.id, code);
    return metadataAnswer({data: {...data, promocode: isOffered ? code : null}});
  });

  app.get<ById>('/ads/lead_polls/:id', async request => {
    const poll = pollOf(request.params.id, `${request.protocol}://${request.host}`);
    if (!poll) throw notFound('Эта анкета уже закрыта');
    return pollAnswer({data: poll});
  });

  app.post<ById>('/ads/lead_polls/:id', async (request, reply) => {
    const poll = pollOf(request.params.id, `${request.protocol}://${request.host}`);
    if (!poll) throw notFound('Эта анкета уже закрыта');
    const {data, idempotency_key: key} = read(filledPollBody, request.body);
    const answers = data.answers.map(({answer_ids: answerIds, ...answer}) => ({...answer, answerIds}));
    const wrong = findWrongAnswer(poll, answers);
    if (wrong)
      throw refuse({
        status: 422,
        type: 'wrong_answer',
        humanMessage: `Проверьте ответ: «${wrong.title}»`,
        field: wrong.id,
      });
    if (!leads.current.has(key)) leads.current.set(key, {poll: poll.id, ...data});
    return reply.status(204).send();
  });

  app.get<ById>('/advertisers/:id/rules', async ({params: {id}}, reply) => {
    const name = findAdvert(id)?.advertiser ?? findSelection(id)?.advertiser;
    if (!name) throw notFound('Такой страницы нет');
    return reply.type('text/html; charset=utf-8').send(
      makePage({
        name,
        title: 'Правила акции',
        body: `<h1>Правила акции</h1><p>Считаем заказы, которые уже привезли. Промокод приходит сразу, работает 60&nbsp;дней и&nbsp;только один раз.</p>`,
        footer: 'Это страница местного сервиса. Настоящего рекламодателя за ней нет',
      }),
    );
  });
};
