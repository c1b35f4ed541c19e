import * as z from '@lmco/core-schema';
import type {PersonalProductsHttpSchema} from '../../packages/home/fmodule-personal-products/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {
  findForGoal,
  findUsual,
  GOAL_SHELF,
  PERSONAL_SHELF,
  personalDepartmentOf,
} from '../world/personal-products';
import {createPlacedOrders} from '../world/placed-orders';
import {createShelves} from '../world/shelves';

const answer = answerFor<typeof PersonalProductsHttpSchema>();

const number = z.mapped(z.string(), Number);

export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);
  const orders = context.store(createPlacedOrders);

  app.get('/personal_products', async request => {
    const asked = read(z.object({shelf_code: z.string(), lat: number, lon: number}), request.query);
    const account = context.guestOrCustomer(request);
    const now = context.now();
    const [, goal] = GOAL_SHELF.exec(asked.shelf_code) ?? [];
    const usual = goal
      ? findForGoal(goal, {near: asked, now, shelves: shelves.current})
      : account && asked.shelf_code === PERSONAL_SHELF
        ? findUsual({
            near: asked,
            now,
            orders: orders.current.ofAccount(account.id),
            shelves: shelves.current,
          })
        : [];
    return answer({
      deals: null,
      isShelfService: true,
      meta: {totalCount: usual.length},
      isNewIndex: true,
      promoBadges: [],
      departments:
        usual.length > 0
          ? [
              personalDepartmentOf(
                usual,
                {service: `${request.protocol}://${request.host}`, now},
                goal && 'Пригодится для\u00a0цели',
              ),
            ]
          : [],
    });
  });
};
