import * as z from '@lmco/core-schema';
import type {
  ActualFeedbackHttpSchema,
  CanPostFeedbackHttpSchema,
  FeedbackCreatedHttpSchema,
  FeedbacksListHttpSchema,
} from '../../packages/goods/fmodule-product-feedback/src/server';
import type {ReviewsListHttpSchema} from '../../packages/shops/retailer-reviews/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read, refuse} from '../errors';
import {pageOf} from '../paging';
import {createShelves} from '../world/shelves';
import {createRestaurantReviews, createWrittenReviews, type ListedReview} from '../world/written-reviews';

const listAnswer = answerFor<typeof FeedbacksListHttpSchema>();
const permissionAnswer = answerFor<typeof CanPostFeedbackHttpSchema>();
const ownAnswer = answerFor<typeof ActualFeedbackHttpSchema>();
const createdAnswer = answerFor<typeof FeedbackCreatedHttpSchema>();
const restaurantAnswer = answerFor<typeof ReviewsListHttpSchema>();

const number = z.mapped(z.string(), Number);
const skuParams = z.object({sku: z.string()});
const storeQuery = z.object({store_id: number});
const listQuery = z.object({store_id: number, page: number, sort: z.string()});
const idParams = z.object({id: z.string()});
const restaurantParams = z.object({storeId: number});
const pageQuery = z.object({page: z.optional(number), per_page: z.optional(number)});
const reviewBody = z.object({
  storeId: z.union([z.number(), z.string()]),
  sku: z.string(),
  score: z.number(),
  text: z.string(),
  userFirstName: z.optional(z.string()),
});

const PER_PAGE = 20;
const MAX_TEXT_LENGTH = 300;

const sorts = [
  {
    key: 'created_desc',
    name: 'Сначала новые',
    order: 'desc',
    rank: ({createdAt}: ListedReview) => -createdAt,
  },
  {
    key: 'rating_desc',
    name: 'Сначала с высокой оценкой',
    order: 'desc',
    rank: ({score}: ListedReview) => -score,
  },
  {
    key: 'rating_asc',
    name: 'Сначала с низкой оценкой',
    order: 'asc',
    rank: ({score}: ListedReview) => score,
  },
] as const;

const refusals = {
  'not-purchased': 'Отзыв можно оставить после покупки',
  'feedback-already-exists': 'Вы уже оставили отзыв на этот товар',
} as const;

const reviewResponseOf = ({author, createdAt, ...review}: ListedReview) => ({
  ...review,
  source: null,
  canDelete: review.isMine,
  createdAt: new Date(createdAt).toISOString(),
  username: author,
});

/** Routes for reviews of products and restaurants. */
export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);
  const reviews = context.store(createWrittenReviews);
  const restaurants = context.store(createRestaurantReviews);

  app.get('/products/:sku/feedbacks', async request => {
    const {sku} = read(skuParams, request.params);
    const {store_id, page, sort: key} = read(listQuery, request.query);
    const offer = shelves.current.findSku(store_id, sku);
    if (!offer) throw notFound();
    const sort = sorts.find(one => one.key === key) ?? sorts[0];
    const all = reviews.current
      .listOf(offer.goods, context.guestOrCustomer(request)?.id)
      .toSorted((one, other) => sort.rank(one) - sort.rank(other));
    // The app requests the first page as 0.
    const {shown, meta} = pageOf(all, Math.max(1, page), PER_PAGE);
    return listAnswer({
      feedbacks: shown.map(reviewResponseOf),
      sort: sorts.map(({rank: _, ...option}) => ({...option, active: option.key === sort.key})),
      meta: {...meta, otherFeedbacksCount: reviews.current.countAllWithoutText(offer.goods)},
    });
  });

  for (const isNewer of [false, true]) {
    app.get(`${isNewer ? '/v2' : ''}/products/:sku/feedbacks/permission`, async request => {
      const {id} = context.customer(request);
      const {sku} = read(skuParams, request.params);
      read(storeQuery, request.query);
      const reason = reviews.current.refusalOf(id, sku, isNewer);
      return permissionAnswer({
        data: {
          canPostFeedback: reason === undefined,
          reason,
          hasScore: isNewer ? reviews.current.hasScored(id, sku) : undefined,
        },
      });
    });
  }

  app.get('/products/:sku/feedbacks/actual', async request => {
    const {id} = context.customer(request);
    const own = reviews.current.ownOf(id, read(skuParams, request.params).sku);
    return ownAnswer({feedback: own ? reviewResponseOf(own) : null});
  });

  app.post('/feedbacks', async request => {
    const account = context.customer(request);
    const {sku, score, text, userFirstName} = read(reviewBody, request.body);
    const isNewer = request.headers['can-leave-review-v2'] === 'true';
    if (!Number.isInteger(score) || score < 1 || score > 5 || text.length > MAX_TEXT_LENGTH)
      throw refuse({status: 422, type: 'invalid_feedback', humanMessage: 'Поставьте от 1 до 5 звёзд'});
    const own = reviews.current.ownOf(account.id, sku);
    const isRepeated = own?.score === score && own.text === text;
    const reason = reviews.current.refusalOf(account.id, sku, isNewer);
    if (reason && !isRepeated) throw refuse({status: 422, type: reason, humanMessage: refusals[reason]});
    const author = userFirstName ?? account.firstName ?? '';
    const {id, status} = reviews.current.write({accountId: account.id, sku, score, text, author});
    return createdAnswer({id, onModeration: status === 'on-review'});
  });

  app.delete('/feedbacks/:id', async (request, reply) => {
    const {id} = context.customer(request);
    if (!reviews.current.remove(id, read(idParams, request.params).id)) throw notFound('Отзыв уже удалён');
    return reply.status(204).send();
  });

  app.get('/restaurants/:storeId/reviews', async request => {
    const {page = 1, per_page = PER_PAGE} = read(pageQuery, request.query);
    const listed = restaurants.current.listOf(read(restaurantParams, request.params).storeId);
    if (!listed) throw notFound();
    const viewerId = context.guestOrCustomer(request)?.id;
    const {shown, meta} = pageOf(listed, page, per_page);
    return restaurantAnswer({
      meta,
      reviews: shown.map(({accountId, createdAt, ...review}) => ({
        ...review,
        ownComment: accountId !== undefined && accountId === viewerId,
        createdAt: new Date(createdAt).toISOString(),
      })),
    });
  });
  app.delete('/restaurants/:storeId/reviews/:id', async (request, reply) => {
    const {id: accountId} = context.customer(request);
    const {storeId, id} = read(z.object({storeId: number, id: number}), request.params);
    if (!restaurants.current.remove(storeId, id, accountId)) throw notFound('Отзыв уже удалён');
    return reply.status(204).send();
  });
};
