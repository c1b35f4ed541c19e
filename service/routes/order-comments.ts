import * as z from '@lmco/core-schema';
import type {Routes} from '../context';
import {notFound, read, refuse} from '../errors';
import {createPlacedOrders, isFinished} from '../world/placed-orders';

const bodySchema = z.object({comment: z.string().check(z.maxLength(250))});

/** Routes for the comment to the courier. It can be changed until the order is delivered. */
export const routes: Routes = (app, context) => {
  const placed = context.store(createPlacedOrders);

  app.post('/post-ordering/shipments/:number/comment', async request => {
    const {comment} = read(bodySchema, request.body);
    const {id} = context.customer(request);
    const found = placed.current.findShipment((request.params as {number: string}).number, id);
    if (!found) throw notFound('Заказ не нашёлся');
    if (isFinished(found.shipment, context.now())) {
      const humanMessage = 'Заказ уже завершён, комментарий не\u00a0изменить';
      throw refuse({status: 422, type: 'impossible', humanMessage});
    }
    found.order.address.comments = comment;
    return {};
  });
};
