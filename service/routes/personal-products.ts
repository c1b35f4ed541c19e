import * as z from '@lmco/core-schema';
import type {PersonalProductsHttpSchema} from '../../packages/home/fmodule-personal-products/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import type {Offer} from '../world/assortment';
import {chooseDiscounted, findDiscounted} from '../world/main-page';
import {
  findForGoal,
  findFrequentlyBought,
  GOAL_SHELF,
  PERSONAL_SHELF,
  personalDepartmentOf,
  WEEK_SHELF,
} from '../world/personal-products';
import {createPlacedOrders} from '../world/placed-orders';
import {createShelves} from '../world/shelves';
import {storesInList} from '../world/store-lists';

const answer = answerFor<typeof PersonalProductsHttpSchema>();

const number = z.mapped(z.string(), Number);

export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);
  const orders = context.store(createPlacedOrders);

  app.get('/personal_products', async request => {
    const query = read(z.object({shelf_code: z.string(), lat: number, lon: number}), request.query);
    const account = context.guestOrCustomer(request);
    const now = context.now();
    const code = query.shelf_code;
    const around = {near: query, now, shelves: shelves.current};
    const [, goal] = GOAL_SHELF.exec(code) ?? [];
    const find = (): readonly Offer[] => {
      if (goal) return findForGoal(goal, around);
      if (code === WEEK_SHELF) {
        const shops = storesInList({near: query, now, method: 'by_courier', codes: ['shopsFilter']});
        return chooseDiscounted(findDiscounted(shops, shelves.current));
      }
      return account && code === PERSONAL_SHELF
        ? findFrequentlyBought({...around, orders: orders.current.ofAccount(account.id)})
        : [];
    };
    const found = find();
    return answer({
      deals: null,
      isShelfService: true,
      meta: {totalCount: found.length},
      isNewIndex: true,
      promoBadges: [],
      departments:
        found.length > 0
          ? [personalDepartmentOf(code, found, {service: `${request.protocol}://${request.host}`, now})]
          : [],
    });
  });
};
