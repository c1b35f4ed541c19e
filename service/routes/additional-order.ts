import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {AddedToOrderHttpSchema} from '../../packages/orders/smodule-additional-order/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, Refusal, read} from '../errors';
import {seenRoubles} from '../seen-sum';
import {type Addition, createAddedGoods} from '../world/added-goods';
import {assemblyOf} from '../world/assembly';
import {createCarts} from '../world/carts';
import {goodsTotalsOf} from '../world/checkouts';
import {createDebts} from '../world/debts';
import {createPlacedOrders} from '../world/placed-orders';
import {productAnswerOf} from '../world/products';
import {createShelves} from '../world/shelves';

const addedAnswer = answerFor<typeof AddedToOrderHttpSchema>();

const id = z.string().check(z.minLength(1), z.maxLength(100));
/** The company that pays, as the app showed it. `null` if the customer pays. */
const payingCompanyId = z.nullable(z.number());
const productSchema = z.object({
  request_id: id,
  retailer_sku: id,
  packs: z.int().check(packs => (packs < 1 || packs > 1000 ? 'is no number of packs' : undefined)),
  company_id: payingCompanyId,
  item_total: seenRoubles,
});
const cartSchema = z.object({cart_number: id, company_id: payingCompanyId, item_total: seenRoubles});

/** Routes that add goods to a placed order. */
export const routes: Routes = (app, context) => {
  const placed = context.store(createPlacedOrders);
  const addedGoods = context.store(createAddedGoods);
  const carts = context.store(createCarts);
  const debts = context.store(createDebts);
  const shelves = context.store(createShelves);

  const find = (request: FastifyRequest) => {
    const {number} = request.params as {number: string};
    const found = placed.current.findShipment(number, context.customer(request).id);
    if (!found) throw notFound('Этого заказа больше нет');
    return found;
  };

  const respondWith = (request: FastifyRequest, addition: Addition) => {
    if ('refusal' in addition) {
      const {type, text, offer} = addition.refusal;
      const responseContext = {service: `${request.protocol}://${request.host}`, now: context.now()};
      throw new Refusal(422, {
        errors: {[type]: text},
        ...(offer && {product: productAnswerOf(offer, responseContext)}),
      });
    }
    const {order} = addition;
    const costs = order.shipments.map(
      shipment => assemblyOf(order, shipment, shelves.current, context.now()).costs,
    );
    const lines = order.shipments.flatMap(shipment => shipment.lines);
    return addedAnswer({
      order: {
        number: order.number,
        total: costs.reduce((sum, {total}) => sum + total, debts.current.debtIncludedIn(order)) / 100,
        itemCount: lines.reduce((sum, {packs}) => sum + packs, 0),
        totalWeight: goodsTotalsOf(lines, shelves.current).weight,
        shipments: order.shipments.map(({number}) => ({number})),
      },
    });
  };

  app.post('/shipments/:number/additional_items', async request => {
    const target = find(request);
    const body = read(productSchema, request.body);
    const {request_id: requestId, retailer_sku: sku, packs, company_id: companyId, item_total: seen} = body;
    return respondWith(
      request,
      addedGoods.current.addProduct(target, {requestId, sku, packs, companyId, seen}),
    );
  });

  app.post('/shipments/:number/merge', async request => {
    const target = find(request);
    const body = read(cartSchema, request.body);
    const {cart_number: cartNumber, company_id: companyId, item_total: seen} = body;
    const cart = carts.current.ofAccount(target.order.accountId);
    return respondWith(request, addedGoods.current.mergeCart(target, {cartNumber, companyId, seen}, cart));
  });
};
