import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {OrderCancellationHttpSchema} from '../../packages/orders/fmodule-flexible-order-cancellation/src/server';
import type {CancellationReasonsHttpSchema} from '../../packages/orders/fmodule-order-cancellation/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, Refusal, read, refuse} from '../errors';
import {type CancellationRefusal, createCancellations} from '../world/cancellations';
import {createPlacedOrders, type PlacedShipment} from '../world/placed-orders';

const termsAnswer = answerFor<typeof OrderCancellationHttpSchema>();
const reasonsAnswer = answerFor<typeof CancellationReasonsHttpSchema>();

const reasons = [
  {id: 1, name: 'Ошибка в адресе или времени'},
  {id: 2, name: 'Изменились планы'},
  {id: 3, name: 'Нужно что-то добавить'},
  {id: 4, name: 'Слишком долго ждать'},
  {id: 5, name: 'Нашлось дешевле'},
  {id: 6, name: 'Другое', commentRequired: true},
] as const;

const reasonId = z.union([z.number(), z.string()]);
const flexibleBody = z.object({
  data: z.object({
    reason_id: reasonId,
    calculation_version: z.optional(z.string()),
    reason_details: z.optional(z.string()),
  }),
});
const classicBody = z.object({reason_id: reasonId, comment: z.optional(z.string())});

const REFUSAL_TEXTS: Readonly<Record<CancellationRefusal, string>> = {
  cancellation_unavailable: 'Заказ уже собран, отменить его не\u00a0получится',
  calculation_expired: 'Заказ начали собирать, и\u00a0условия отмены изменились',
};
const refusalTextOf = (refusal: CancellationRefusal, {canceledAt}: PlacedShipment) =>
  canceledAt === null ? REFUSAL_TEXTS[refusal] : 'Этот заказ уже отменён';

/** Routes that cancel a placed order, in both formats that the app uses. */
export const routes: Routes = (app, context) => {
  const placed = context.store(createPlacedOrders);
  const cancellations = context.store(createCancellations);

  const find = (request: FastifyRequest) => {
    const {number} = request.params as {number: string};
    return placed.current.findShipment(number, context.customer(request).id);
  };
  const NOT_FOUND = 'Заказ не нашёлся';
  const refuseFlexible = (status: number, type: string, detail: string) =>
    new Refusal(status, {error: {type, detail}});

  app.get('/shipments/:number/cancellation', async request => {
    const found = find(request);
    if (!found) throw refuseFlexible(404, 'not_found', NOT_FOUND);
    const {available, version, fee} = cancellations.current.termsOf(found.order, found.shipment);
    const price = fee / 100;
    const charged = {
      title: `Удержим ${price.toLocaleString('ru')}\u00a0₽`,
      description: 'Остальное вернём туда, откуда вы платили',
      fee: price,
      items: [{name: 'Сервисный сбор', price}],
    };
    return termsAnswer({
      data: {
        available,
        reasons: available ? reasons.map(reason => ({...reason})) : [],
        details: {calculationVersion: version, ...(fee > 0 && charged)},
        order: {number: found.order.number},
      },
    });
  });

  app.post('/shipments/:number/cancellation', async request => {
    const {data} = read(flexibleBody, request.body);
    const found = find(request);
    if (!found) throw refuseFlexible(404, 'not_found', NOT_FOUND);
    const refusal = cancellations.current.cancel(found.order, found.shipment, data.calculation_version ?? '');
    if (refusal) throw refuseFlexible(422, refusal, refusalTextOf(refusal, found.shipment));
    return {};
  });

  app.get('/shipments/:number/cancellation_reasons', async request => {
    if (!find(request)) throw notFound(NOT_FOUND);
    return reasonsAnswer({
      cancellationReasons: reasons.map(({id, name}) => ({id, description: name})),
    });
  });

  app.post('/shipments/:number/cancel', async (request, reply) => {
    read(classicBody, request.body);
    const found = find(request);
    if (!found) throw notFound(NOT_FOUND);
    const {order, shipment} = found;
    const refusal = cancellations.current.cancel(order, shipment, undefined);
    if (refusal) throw refuse({status: 422, type: refusal, humanMessage: refusalTextOf(refusal, shipment)});
    return reply.code(204).send();
  });
};
