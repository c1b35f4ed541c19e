import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {RepeatOrderResponseHttpSchema} from '../../packages/orders/fmodule-order-repeat/src/repeat/server';
import type {RepeatOrderProductListHttpSchema} from '../../packages/orders/fmodule-order-repeat/src/selection/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {Refusal, read, refuse} from '../errors';
import {createOrderAnswers} from '../world/orders';
import {
  createPlacedOrders,
  orderStateOf,
  type PlacedOrder,
  type PlacedShipment,
  stageOf,
} from '../world/placed-orders';
import {createRepeats} from '../world/repeats';
import {findRetailer} from '../world/retailers';
import {verticalOf} from '../world/store-answers';

const productsAnswer = answerFor<typeof RepeatOrderProductListHttpSchema>();
const orderAnswer = answerFor<typeof RepeatOrderResponseHttpSchema>();

const chosenSchema = z.object({selected_store_id: z.optional(z.mapped(z.string(), Number))});

const nothing = (detail: string) => new Refusal(404, {error: {detail}});

/** Routes that repeat earlier orders. */
export const routes: Routes = (app, context) => {
  const placed = context.store(createPlacedOrders);
  const repeats = context.store(createRepeats);
  const orders = context.store(createOrderAnswers);

  const hereIs = (request: FastifyRequest) => ({
    service: `${request.protocol}://${request.host}`,
    now: context.now(),
  });

  const find = (request: FastifyRequest) => {
    const {number} = request.params as {number: string};
    const found = placed.current.findShipment(number, context.customer(request).id);
    if (!found) throw nothing('Этого заказа больше нет');
    return found;
  };

  const show = (
    request: FastifyRequest,
    sent: {order: PlacedOrder; shipment: PlacedShipment},
    chosenId?: number,
  ) => {
    const {order, shipment} = sent;
    const store = repeats.current.storeOf(sent, chosenId);
    if (!store) throw nothing(repeats.current.refusalOf(sent));
    const asked = hereIs(request);
    const retailer = findRetailer(store.retailerId)!;
    return productsAnswer({
      data: {
        orderNumber: order.number,
        orderState: orderStateOf(order, asked.now),
        shipmentNumber: shipment.number,
        shipmentState: stageOf(shipment, asked.now),
        shippingMethodKind: shipment.kind === 'PICKUP' ? 'pickup' : 'by_courier',
        detail: store.id === shipment.storeId ? null : `Заказ соберёт другой магазин: ${store.address}`,
        store: {
          id: String(store.id),
          retailer: {
            id: String(retailer.id),
            name: retailer.name,
            vertical: verticalOf(retailer).toUpperCase(),
          },
        },
        itemsToRepeat: repeats.current
          .itemsAt(sent, store, asked)
          .map(({product, packs, selectedOptions}) => ({product, packs, selectedOptions})),
      },
    });
  };

  app.get('/shipments/:number/repeat_products', async request =>
    show(request, find(request), read(chosenSchema, request.query).selected_store_id),
  );

  app.get('/orders/previous/products', async request => {
    const {id} = context.customer(request);
    const last = repeats.current.findLast(id, shipment => stageOf(shipment, context.now()) === 'shipped');
    if (!last) throw nothing('Здесь появится ваш первый заказ, когда его привезут');
    return show(request, last);
  });

  /** Adds the whole order to the cart at once, for the older API. */
  app.post('/shipments/:number/repeat', async request => {
    const sent = find(request);
    const store = repeats.current.storeOf(sent, undefined);
    if (!store)
      throw refuse({
        status: 422,
        type: 'delivery_to_address_from_store_unavailable',
        humanMessage: repeats.current.refusalOf(sent),
      });
    return orderAnswer({order: orders.current(repeats.current.fill(sent, store), hereIs(request))});
  });
};
