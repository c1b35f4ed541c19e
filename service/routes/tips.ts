import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {FullShippingPartnersHttpSchema} from '../../packages/orders/fmodule-order-tips/src/server';
import type {TipsTransferHttpSchema} from '../../packages/orders/fmodule-order-tips-transfer/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read, refuse} from '../errors';
import {seenKopecks} from '../seen-sum';
import type {BankVisit} from '../world/bank-visits';
import {executorsOf, TIPS} from '../world/executors';
import {stageOf} from '../world/placed-order';
import {createPlacedOrders} from '../world/placed-orders';
import {createTips, feeOf} from '../world/tips';

const partnersAnswer = answerFor<typeof FullShippingPartnersHttpSchema>();
const transferAnswer = answerFor<typeof TipsTransferHttpSchema>();

/** Sums are in kopecks. */
const transferSchema = z.object({
  shipment_number: z.string(),
  partner_uuid: z.string(),
  payment_tool_id: z.string(),
  is_fee_paid: z.boolean(),
  amount: z.int(),
  total: seenKopecks,
});

type ByUuid = {Params: {uuid: string}};

/** Routes for tips to the people who worked on an order. */
export const routes: Routes = (app, context) => {
  const placed = context.store(createPlacedOrders);
  const tips = context.store(createTips);

  const serviceOf = ({protocol, host}: FastifyRequest) => `${protocol}://${host}`;
  const linkTo = (request: FastifyRequest) => (visit: BankVisit) =>
    `${serviceOf(request)}/bank/code?session=${visit.id}`;

  const findShipment = (request: FastifyRequest, number: string) => {
    const found = placed.current.findShipment(number, context.customer(request).id);
    if (!found) throw notFound('Заказ не нашёлся');
    const {shipment} = found;
    const now = context.now();
    return {shipment, now, people: executorsOf(shipment, {service: serviceOf(request), now})};
  };

  app.get<{Params: {number: string}}>('/post-ordering/shipments/:number/shipping_performers', async request =>
    partnersAnswer({data: findShipment(request, request.params.number).people}),
  );

  app.put<ByUuid>('/tips/transfers/:uuid', async request => {
    const {id: accountId} = context.customer(request);
    const body = read(transferSchema, request.body);
    // A retry returns the state of the first transfer, without validating it again.
    const known = tips.current.find(request.params.uuid, accountId);
    if (known) return transferAnswer({tipsTransfer: tips.current.transferStatusOf(known, linkTo(request))});
    const {amount, total, is_fee_paid, partner_uuid, payment_tool_id: toolId} = body;
    const {shipment, now, people} = findShipment(request, body.shipment_number);
    if (stageOf(shipment, now) !== 'shipped')
      return transferAnswer({tipsTransfer: tips.current.refusedStatus('order_not_completed')});
    if (!people.some(({uuid, tipsTransferEnabled}) => uuid === partner_uuid && tipsTransferEnabled))
      return transferAnswer({tipsTransfer: tips.current.refusedStatus('not_enabled')});
    if (amount < TIPS.minAmount * 100 || amount > TIPS.maxAmount * 100)
      throw refuse({
        status: 422,
        type: 'validation',
        humanMessage: 'Такую сумму отправить нельзя',
        field: 'amount',
      });
    const transfer = tips.current.startTransfer(
      request.params.uuid,
      {accountId, toolId, sum: amount + (is_fee_paid ? feeOf(amount) : 0), seen: total},
      {partnerUuid: partner_uuid, amount},
    );
    if (!transfer) throw notFound();
    return transferAnswer({tipsTransfer: tips.current.transferStatusOf(transfer, linkTo(request))});
  });

  app.get<ByUuid>('/tips/transfers/:uuid', async request => {
    const transfer = tips.current.find(request.params.uuid, context.customer(request).id);
    if (!transfer) throw notFound('Этих чаевых ещё никто не\u00a0отправлял');
    return transferAnswer({tipsTransfer: tips.current.transferStatusOf(transfer, linkTo(request))});
  });

  app.delete<ByUuid>('/tips/transfers/:uuid', async request => {
    const {id} = context.customer(request);
    return transferAnswer({
      tipsTransfer: tips.current.withdraw(request.params.uuid, id, linkTo(request)),
    });
  });
};
