import * as z from '@lmco/core-schema';
import type {PharmacyRetailersHttpSchema} from '../../packages/cart/fmodule-recipe-drug-modal/src/server';
import type {PharmacyGoodsHttpSchema} from '../../packages/home/fmodule-pharmacies-shelves/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {pharmacyShelvesOf} from '../world/pharmacies';
import {isOfPickupCategory, pickupStoresIn} from '../world/pickup';
import {findRetailer} from '../world/retailers';
import {createShelves} from '../world/shelves';

const goodsAnswer = answerFor<typeof PharmacyGoodsHttpSchema>();
const retailersAnswer = answerFor<typeof PharmacyRetailersHttpSchema>();

const number = z.mapped(z.string(), Number);
/** Customers don't travel to another town for a pharmacy. */
const TOWN_METRES = 30_000;

const placeQuery = z.object({lat: number, lon: number});

export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);

  app.get('/pharmacy/shelves', async request => {
    const service = `${request.protocol}://${request.host}`;
    const near = read(placeQuery, request.query);
    return goodsAnswer({
      shelves: pharmacyShelvesOf(shelves.current, near, {service, now: context.now()}),
    });
  });

  // Pharmacies with pickup, from the nearest on.
  app.get('/pharmacy/retailers', async request => {
    const near = read(placeQuery, request.query);
    const ids = new Set(pickupStoresIn({near, radius: TOWN_METRES}).map(({retailerId}) => retailerId));
    return retailersAnswer({
      retailers: [...ids].flatMap(id => {
        const retailer = findRetailer(id);
        return retailer && isOfPickupCategory(retailer, 'pharmacy') ? [{id, name: retailer.name}] : [];
      }),
    });
  });
};
