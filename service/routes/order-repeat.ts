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
import {createRepeatedOrders} from '../world/repeated-orders';
import {findRetailer} from '../world/retailers';
import {verticalOf} from '../world/store-answers';

const productsAnswer = answerFor<typeof RepeatOrderProductListHttpSchema>();
const orderAnswer = answerFor<typeof RepeatOrderResponseHttpSchema>();

const chosenSchema = z.object({selected_store_id: z.optional(z.mapped(z.string(), Number))});

const notFoundWith = (detail: string) => new Refusal(404, {error: {detail}});

/** Routes that repeat earlier orders. */
export const routes: Routes = (app, context) => {
  const placed = context.store(createPlacedOrders);
  const repeatedOrders = context.store(createRepeatedOrders);
  const orders = context.store(createOrderAnswers);

  const responseContextOf = (request: FastifyRequest) => ({
    service: `${request.protocol}://${request.host}`,
    now: context.now(),
  });

  const find = (request: FastifyRequest) => {
    const {number} = request.params as {number: string};
    const found = placed.current.findShipment(number, context.customer(request).id);
    if (!found) throw notFoundWith('Этого заказа больше нет');
    return found;
  };

  const repeatResponseOf = (
    request: FastifyRequest,
    ordered: {order: PlacedOrder; shipment: PlacedShipment},
    chosenId?: number,
  ) => {
    const {order, shipment} = ordered;
    const store = repeatedOrders.current.storeOf(ordered, chosenId);
    if (!store) throw notFoundWith(repeatedOrders.current.refusalOf(ordered));
    const responseContext = responseContextOf(request);
    const retailer = findRetailer(store.retailerId)!;
    return productsAnswer({
      data: {
        orderNumber: order.number,
        orderState: orderStateOf(order, responseContext.now),
        shipmentNumber: shipment.number,
        shipmentState: stageOf(shipment, responseContext.now),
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
        itemsToRepeat: repeatedOrders.current
          .itemsAt(ordered, store, responseContext)
          .map(({product, packs, selectedOptions}) => ({product, packs, selectedOptions})),
      },
    });
  };

  app.get('/shipments/:number/repeat_products', async request =>
    repeatResponseOf(request, find(request), read(chosenSchema, request.query).selected_store_id),
  );

  app.get('/orders/previous/products', async request => {
    const {id} = context.customer(request);
    const last = repeatedOrders.current.findLast(
      id,
      shipment => stageOf(shipment, context.now()) === 'shipped',
    );
    if (!last) throw notFoundWith('Здесь появится ваш первый заказ, когда его привезут');
    return repeatResponseOf(request, last);
  });

  /** Adds the whole order to the cart at once, for the older API. */
  app.post('/shipments/:number/repeat', async request => {
    const ordered = find(request);
    const store = repeatedOrders.current.storeOf(ordered, undefined);
    if (!store)
      throw refuse({
        status: 422,
        type: 'delivery_to_address_from_store_unavailable',
        humanMessage: repeatedOrders.current.refusalOf(ordered),
      });
    return orderAnswer({
      order: orders.current(repeatedOrders.current.addToCart(ordered, store), responseContextOf(request)),
    });
  });
};
