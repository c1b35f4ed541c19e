import * as z from '@lmco/core-schema';
import type {PreAssembledCartHttpSchema} from '../../packages/cart/fmodule-pre-assembled-cart/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import {productAnswerOf} from '../world/products';
import {createShelves} from '../world/shelves';
import {findStore} from '../world/stores';

const PRODUCTS_IN_CART = 12;

const querySchema = z.object({store_id: z.string()});
const answer = answerFor<typeof PreAssembledCartHttpSchema>();

/** Routes for a ready-made cart for the week: a mix of products without restrictions. */
export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);

  app.get('/recommendations/pre_assembled_cart', async request => {
    const store = findStore(Number(read(querySchema, request.query).store_id));
    if (!store) throw notFound('Такого магазина нет');
    const offers = shelves.current
      .offers(store.id)
      .filter(({left, goods}) => left > 0 && !goods.restriction && goods.options.length === 0);
    const step = Math.max(1, Math.floor(offers.length / PRODUCTS_IN_CART));
    const responseContext = {service: `${request.protocol}://${request.host}`, now: context.now()};
    const chosen = offers.filter((_, index) => index % step === 0).slice(0, PRODUCTS_IN_CART);
    return answer({
      data: {products: chosen.map(offer => ({...productAnswerOf(offer, responseContext), packs: 1}))},
    });
  });
};
