import * as z from '@lmco/core-schema';
import fastify from 'fastify';
import {expect, it} from 'vitest';
import {ReviewsListResponseSchema} from '../packages/shops/retailer-reviews/src/server';
import {createContext} from './context';
import {routes} from './routes/reviews';
import {createFavourites} from './world/favourites';
import {createShelves} from './world/shelves';
import {stores} from './world/stores';

let now = Date.UTC(2026, 0, 15, 12);
const context = createContext({now: () => now, print: () => {}});
const service = fastify();
routes(service, context);
const {id} = context.accounts.byPhone('9161234567')!;
const headers = {authorization: `Token token=${context.sessions.open(id).accessToken}`};
const sendRequest = async (url: string) => (await service.inject({url, headers})).json();
const shelves = context.store(createShelves).current;

it('accepts one review from a customer who has bought the product, and shows it after moderation', async () => {
  const bought = context.store(createFavourites).current.boughtBy(id);
  const store = stores().find(one => bought.some(sku => shelves.findSku(one.id, sku)))!;
  const sku = bought.find(one => shelves.findSku(store.id, one))!;
  const path = `/products/${sku}/feedbacks`;
  const send = (text: string, score = 4) =>
    service.inject({
      method: 'POST',
      url: '/feedbacks',
      headers: {...headers, 'can-leave-review-v2': 'true'},
      payload: {storeId: store.id, sku, score, text},
    });
  const canReview = async (version: string) =>
    (await sendRequest(`${version}${path}/permission?store_id=${store.id}`)).data.canPostFeedback;
  const first = async () =>
    (await sendRequest(`${path}?store_id=${store.id}&page=0&sort=created_desc`)).feedbacks[0];

  expect((await send('', 6)).statusCode).toBe(422);
  expect((await send('')).json()).toMatchObject({onModeration: false});
  expect([await canReview(''), await canReview('/v2')]).toEqual([false, true]);
  const {id: reviewId} = (await send('Вкусно')).json();
  expect((await send('Вкусно')).json().id).toBe(reviewId);
  expect((await send('Невкусно')).statusCode).toBe(422);
  expect((await sendRequest(`${path}/actual?store_id=${store.id}`)).feedback.status).toBe('on-review');
  expect((await first())?.id).not.toBe(reviewId);
  now += 11 * 60 * 1000;
  expect(await first()).toMatchObject({id: reviewId, isMine: true, status: 'approved'});

  const remove = () => service.inject({method: 'DELETE', url: `/feedbacks/${reviewId}`, headers});
  expect([(await remove()).statusCode, (await remove()).statusCode]).toEqual([204, 404]);
  expect((await sendRequest(`/products/none/feedbacks/permission?store_id=${store.id}`)).data.reason).toBe(
    'not-purchased',
  );
});

it('shows the reviews of a restaurant, and lets customers delete only their own', async () => {
  const lists = await Promise.all(
    stores().map(async ({id: storeId}) => ({
      storeId,
      reviews: z.parse(
        ReviewsListResponseSchema,
        await sendRequest(`/restaurants/${storeId}/reviews?per_page=90`),
      ).reviews,
    })),
  );
  const {storeId, reviews} = lists.find(list => list.reviews.some(({ownComment}) => ownComment))!;
  const statuses = await Promise.all(
    reviews.map(async review => {
      const url = `/restaurants/${storeId}/reviews/${review.id}`;
      return (await service.inject({method: 'DELETE', url, headers})).statusCode;
    }),
  );
  expect(statuses).toEqual(reviews.map(({ownComment}) => (ownComment ? 204 : 404)));
});
