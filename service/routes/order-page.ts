import type {FastifyRequest} from 'fastify';
import type {
  OrderReceiptsHttpSchema,
  ShipmentDetailsHttpSchema,
} from '../../packages/orders/fmodule-order-screen/src/server';
import type {GetCourierLocationResponseSchema} from '../../packages/orders/smodule-delivery-map/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound} from '../errors';
import {assemblyOf, deliveredLinesOf} from '../world/assembly';
import {createDebts} from '../world/debts';
import {courierOf, performersOf} from '../world/order-page';
import {createPlacedOrders, orderStateOf, stageOf} from '../world/placed-orders';
import {createReceipts, drawReceipt} from '../world/receipts';
import {createRefunds} from '../world/refunds';
import {createShelves} from '../world/shelves';
import {createTips} from '../world/tips';

const detailsAnswer = answerFor<typeof ShipmentDetailsHttpSchema>();
const locationAnswer = answerFor<typeof GetCourierLocationResponseSchema>();

const receiptsAnswer = answerFor<typeof OrderReceiptsHttpSchema>();

/** Routes for what the screen of a placed order needs in addition to the order. */
export const routes: Routes = (app, context) => {
  const placed = context.store(createPlacedOrders);
  const receipts = context.store(createReceipts);
  const refunds = context.store(createRefunds);
  const tips = context.store(createTips);
  const shelves = context.store(createShelves);
  const debts = context.store(createDebts);

  const find = (request: FastifyRequest) => {
    const {number} = request.params as {number: string};
    const found = placed.current.findShipment(number, context.customer(request).id);
    if (!found) throw notFound('Заказ не нашёлся');
    return found;
  };

  app.get('/post-ordering/shipments/:number', async request => {
    const {order, shipment} = find(request);
    const now = context.now();
    const total = refunds.current.find(order.accountId, shipment.number).length;
    return detailsAnswer({
      performers: performersOf(shipment, {service: `${request.protocol}://${request.host}`, now}).map(
        person => ({...person, tipsGiven: tips.current.tipsFor(person.uuid) / 100}),
      ),
      deliveryBounds: {startsAt: shipment.window.startsAt, endsAt: shipment.window.endsAt},
      order: {state: orderStateOf(order, now)},
      ...(total > 0 && {refundsInfo: {total}}),
    });
  });

  app.get('/shipments/:number/location', async request => {
    const {order, shipment} = find(request);
    return locationAnswer(courierOf(order, shipment, context.now()));
  });

  app.get('/post-ordering/shipments/:number/receipts', async request => {
    const {order, shipment} = find(request);
    const now = context.now();
    const title = 'Чеки';
    // The receipt is printed when the goods are handed over.
    if (stageOf(shipment, now) !== 'shipped')
      return receiptsAnswer({
        data: {
          title,
          items: [
            {name: 'Кассовый чек', state: 'PENDING', stateDescription: 'Появится, когда вы получите заказ'},
          ],
        },
      });
    const {items, costs} = assemblyOf(order, shipment, shelves.current, now);
    const key = receipts.current.issue({
      ...shipment,
      lines: deliveredLinesOf(items),
      costs,
      debt: debts.current.debtIncludedInShipment(order, shipment),
    });
    const url = `${request.protocol}://${request.host}/receipts/${key}`;
    return receiptsAnswer({data: {title, items: [{name: 'Кассовый чек', state: 'READY', url}]}});
  });

  // The receipt opens in a browser without a session, so anyone with its address can read it.
  app.get<{Params: {key: string}}>('/receipts/:key', async (request, reply) => {
    const shipment = receipts.current.find(request.params.key);
    if (!shipment) throw notFound('Такого чека нет');
    return reply.type('text/html').send(drawReceipt(shipment));
  });
};
