import * as z from '@lmco/core-schema';
import type {BadgesHttpSchema} from '../../packages/goods/smodule-badges/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import type {Offer} from '../world/assortment';
import {badgesOf} from '../world/badges';
import {createShelves} from '../world/shelves';
import {stores} from '../world/stores';

const badgesAnswer = answerFor<typeof BadgesHttpSchema>();

const id = z.union([z.string().check(z.regex(/^\d+$/)), z.number()]);
const skus = z.array(z.string());
const customer = {
  tenant: z.literal('lumeco'),
  anonymousId: z.string(),
  userUuid: z.optional(z.string()),
  userLoyalties: z.array(z.string()),
  platform: z.enum(['ANDROID', 'IOS']),
};
const monoRequest = z.object({...customer, productSku: skus, storeId: id, retailerId: id});
const multiRequest = z.object({
  ...customer,
  retailersProductSku: z.array(z.object({retailerId: id, productSku: skus})),
});

export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);

  const answer = (offers: readonly (Offer | undefined)[]) => {
    const now = context.now();
    return badgesAnswer({
      badges: Object.fromEntries(
        offers.flatMap(offer => {
          const badges = offer && badgesOf(offer, now);
          return badges ? [[offer.goods.sku, badges]] : [];
        }),
      ),
    });
  };

  const find = (storeId: number, productSku: readonly string[]) =>
    productSku.map(sku => shelves.current.findSku(storeId, sku));

  app.post('/badges', async request => {
    const {storeId, productSku} = read(monoRequest, request.body);
    return answer(find(Number(storeId), productSku));
  });

  // A retailer asks the same prices in all its stores.
  app.post('/badges/multi', async request =>
    answer(
      read(multiRequest, request.body).retailersProductSku.flatMap(({retailerId, productSku}) => {
        const store = stores().find(other => other.retailerId === Number(retailerId));
        return store ? find(store.id, productSku) : [];
      }),
    ),
  );
};
