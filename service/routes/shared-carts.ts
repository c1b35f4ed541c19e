import {randomUUID} from 'node:crypto';
import * as z from '@lmco/core-schema';
import type {
  ShareCartLinkHttpSchema,
  SharedCartHttpSchema,
} from '../../packages/cart/smodule-share-cart/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read, refuse} from '../errors';
import {describeLine} from '../world/cart-page';
import type {CartLine} from '../world/carts';
import {appearanceOf, findRetailer} from '../world/retailers';
import {createShelves} from '../world/shelves';
import {findStore} from '../world/stores';

const DAY_MS = 24 * 60 * 60 * 1000;
const LINK_LIFETIME_MS = 30 * DAY_MS;

const linkSchema = z.object({
  data: z.object({
    store_id: z.string(),
    items: z
      .array(
        z.object({
          retailer_sku: z.string(),
          packs: z.int().check(packs => (packs < 1 || packs > 1000 ? 'is no number of packs' : undefined)),
          options: z.array(z.object({option_group_id: z.string(), product_sku: z.string()})),
        }),
      )
      .check(items => (items.length > 500 ? 'are too many' : undefined)),
  }),
});

interface SharedCart {
  storeId: number;
  lines: readonly CartLine[];
  createdAt: number;
}

const linkAnswer = answerFor<typeof ShareCartLinkHttpSchema>();
const cartAnswer = answerFor<typeof SharedCartHttpSchema>();

const createSharedCarts = () => new Map<string, SharedCart>();

/** Routes for carts that customers share. A shared cart stays as it was when its link was created. */
export const routes: Routes = (app, context) => {
  const carts = context.store(createSharedCarts);
  const shelves = context.store(createShelves);

  app.post('/shared_carts', async request => {
    const {store_id, items} = read(linkSchema, request.body).data;
    const storeId = Number(store_id);
    const lines = items.flatMap(({retailer_sku, packs, options}): CartLine[] => {
      const offer = shelves.current.findByRetailerSku(storeId, retailer_sku);
      const chosen = options.map(({option_group_id, product_sku}) => ({
        optionGroupId: option_group_id,
        productSku: product_sku,
      }));
      return offer && offer.giftFrom === undefined
        ? [{uuid: randomUUID(), offerId: offer.id, packs, options: chosen}]
        : [];
    });
    if (!findStore(storeId) || lines.length === 0) {
      const humanMessage = 'Сначала положите что-нибудь в корзину';
      throw refuse({status: 422, type: 'empty_cart', humanMessage});
    }
    const uuid = randomUUID();
    carts.current.set(uuid, {storeId, lines, createdAt: context.now()});
    return linkAnswer({data: {shortUrl: `https://torven.example/share-cart/${uuid}`}});
  });

  app.get('/shared_carts/:uuid', async request => {
    const cart = carts.current.get((request.params as {uuid: string}).uuid);
    const store = cart && findStore(cart.storeId);
    const retailer = store && findRetailer(store.retailerId);
    if (!cart || !retailer || context.now() - cart.createdAt > LINK_LIFETIME_MS)
      throw notFound('Срок ссылки истёк');
    const responseContext = {service: `${request.protocol}://${request.host}`, now: context.now()};
    const {logoImage, backgroundColor} = appearanceOf(retailer, responseContext.service);
    return cartAnswer({
      data: {
        store: {
          id: String(store.id),
          retailer: {id: String(retailer.id), name: retailer.name, logoImage, backgroundColor},
        },
        items: cart.lines.flatMap(line => {
          const offer = shelves.current.find(line.offerId);
          if (!offer) return [];
          const {uuid, offerId, packs} = line;
          return [
            {
              uuid,
              storeId: String(store.id),
              retailerSku: String(offer.retailerSku),
              offerId: String(offerId),
              packs,
              active: offer.left > 0,
              ...describeLine(line, offer, responseContext),
            },
          ];
        }),
      },
    });
  });
};
