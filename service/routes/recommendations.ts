import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {
  RecommendationBlocksHttpSchema,
  RecommendationsAllHttpSchema,
} from '../../packages/goods/smodule-recommendations/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import {createPlacedOrders} from '../world/placed-orders';
import {type RecommendationQuery, recommendationBlocksOf, recommendationsOf} from '../world/recommendations';
import {createShelves} from '../world/shelves';
import {findStore} from '../world/stores';

const blocksAnswer = answerFor<typeof RecommendationBlocksHttpSchema>();
const listAnswer = answerFor<typeof RecommendationsAllHttpSchema>();

const id = z.union([z.number(), z.string()]);

const bodySchema = z.object({
  context: z.object({
    user: z.object({geo: z.optional(z.object({lat: z.number(), lon: z.number()}))}),
    app: z.object({
      ext: z.object({
        storeId: z.optional(z.number()),
        orderNumber: z.optional(z.string()),
        sku: z.optional(z.string()),
        skus: z.optional(z.array(z.string())),
      }),
    }),
  }),
  ext: z.object({
    blockId: z.optional(id),
    paging: z.object({limit: z.number(), offset: z.number(), maxCount: z.number()}),
  }),
});

const placeSchema = z.object({place: z.string()});

const MAX_PER_PAGE = 51;

/** Routes for recommended products, on each screen that has them. */
export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);
  const orders = context.store(createPlacedOrders);

  const readRecommendationQuery = (request: FastifyRequest): RecommendationQuery => {
    const {context: requestContext, ext} = read(bodySchema, request.body);
    const {storeId, sku, skus, orderNumber} = requestContext.app.ext;
    if (storeId && !findStore(storeId)) throw notFound('Такого магазина больше нет');
    const account = context.guestOrCustomer(request);
    const own = account ? orders.current.ofAccount(account.id) : [];
    const ordered =
      own.find(({number}) => number === orderNumber)?.shipments.flatMap(({lines}) => lines) ?? [];
    const inOrder = ordered.flatMap(({offerId}) => shelves.current.find(offerId)?.goods.sku ?? []);
    const {limit, offset, maxCount} = ext.paging;
    return {
      place: read(placeSchema, request.params).place.toLowerCase(),
      storeId,
      near: requestContext.user.geo,
      skus: [...(sku ? [sku] : (skus ?? [])), ...inOrder],
      blockId: ext.blockId === undefined ? undefined : Number(ext.blockId),
      orders: own,
      limit: Math.min(Math.max(limit, 1), MAX_PER_PAGE),
      offset: Math.max(offset, 0),
      maxCount,
    };
  };
  const responseContextOf = (request: FastifyRequest) => ({
    service: `${request.protocol}://${request.host}`,
    now: context.now(),
  });

  app.post('/recommendations/:place', async request =>
    blocksAnswer(
      recommendationBlocksOf(shelves.current, readRecommendationQuery(request), responseContextOf(request)),
    ),
  );
  app.post('/recommendations/all/:place', async request =>
    listAnswer(
      recommendationsOf(shelves.current, readRecommendationQuery(request), responseContextOf(request)),
    ),
  );
};
