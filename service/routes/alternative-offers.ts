import * as z from '@lmco/core-schema';
import type {AlternativesHttpSchema} from '../../packages/goods/fmodule-product-screen/src/offers/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {alternativesOf} from '../world/alternative-offers';
import type {Offer} from '../world/assortment';
import {productAnswerOf} from '../world/products';
import {appearanceOf, findRetailer} from '../world/retailers';
import {createShelves} from '../world/shelves';

const alternativesAnswer = answerFor<typeof AlternativesHttpSchema>();

const point = {lat: z.number(), lon: z.number()};
const blockBody = z.object({
  item: z.object({
    productCard: z.object({productSku: z.string(), storeId: z.number()}),
    shippingLocation: z.object(point),
  }),
});
const number = z.mapped(z.string(), Number);
const offersQuery = z.object({lat: number, lon: number, sku: z.string()});

/** Routes that return the same product from other nearby stores, with its price. */
export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);

  const answer = (offers: readonly Offer[], service: string) =>
    alternativesAnswer({
      alternatives: offers.map(offer => {
        const retailer = findRetailer(offer.retailerId)!;
        const {miniLogoImage, backgroundColor} = appearanceOf(retailer, service);
        return {
          product: productAnswerOf(offer, {service, now: context.now()}),
          retailer: {name: retailer.name, logoUri: miniLogoImage, backgroundColor},
        };
      }),
    });

  app.post('/alternative_prices', async request => {
    const {productCard, shippingLocation: near} = read(blockBody, request.body).item;
    const {productSku: sku, storeId} = productCard;
    return answer(
      alternativesOf(shelves.current, {sku, storeId, near}),
      `${request.protocol}://${request.host}`,
    );
  });

  app.get('/alternative_prices/offers', async request => {
    const {sku, ...near} = read(offersQuery, request.query);
    return answer(alternativesOf(shelves.current, {sku, near}), `${request.protocol}://${request.host}`);
  });
};
