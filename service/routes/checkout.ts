import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {OrderHttpSchema} from '../../packages/cart/smodule-current-order/src/order/server';
import type {OrderCompleteHttpResponseSchema} from '../../packages/checkout/fmodule-checkout/src/placing/server';
import type {StatisticsHttpSchema} from '../../packages/checkout/fmodule-thankyou/src/server';
import {ELoyaltyIds} from '../../packages/core/core-utils/src/enums';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, Refusal, read, refuse} from '../errors';
import {uuidOf} from '../ids';
import {seenRoubles} from '../seen-sum';
import {type Cart, createCarts} from '../world/carts';
import {createCheckouts, formatTimeSlot, orderFingerprintOf, replacementPolicies} from '../world/checkouts';
import {createCompanyRequisites} from '../world/company-requisites';
import {createEarnedCodes} from '../world/earned-codes';
import {createOrderBonuses, takesBonuses} from '../world/order-bonuses';
import {createOrderPages, describeStage} from '../world/order-page';
import {createOrderAnswers, findStoreOfShipment} from '../world/orders';
import {createPayments} from '../world/payments';
import {
  type CompletionRefusal,
  createPlacedOrders,
  type PlacedOrder,
  SLOT_UNAVAILABLE,
  stageOf,
} from '../world/placed-orders';
import {createPromoCodes} from '../world/promo-codes';
import {appearanceOf, findRetailer} from '../world/retailers';
import {createSlots} from '../world/slots';
import {findStore} from '../world/stores';

const orderAnswer = answerFor<typeof OrderHttpSchema>();
const statisticsAnswer = answerFor<typeof StatisticsHttpSchema>();
const completeAnswer = answerFor<typeof OrderCompleteHttpResponseSchema>();

const text = z.nullish(z.string().check(z.maxLength(500)));

const attributesSchema = z.object({
  order: z.object({
    /** Id of the press on the order button. The request that completes the order sends the same id. */
    press_id: text,
    email: text,
    replacement_policy_id: z.nullish(z.number()),
    payment_tool_id: text,
    company_requisites_id: z.nullish(z.number()),
    closing_documents_required: z.nullish(z.boolean()),
    loyalties_attributes: z.optional(
      z.array(z.object({id: z.literal(ELoyaltyIds.olvaLoyalty), amount: z.int()})),
    ),
    address_attributes: z.optional(
      z.object({
        phone: text,
        entrance: text,
        floor: text,
        apartment: text,
        comments: text,
        door_phone: text,
        delivery_to_door: z.optional(z.boolean()),
      }),
    ),
    shipments_attributes: z.optional(
      z.array(
        z.object({
          id: z.number(),
          delivery_window_id: z.nullish(z.number()),
          delivery_window_kind: text,
          assembler_comment: text,
        }),
      ),
    ),
  }),
});

const completionSchema = z.object({press_id: z.string(), total: seenRoubles});

/** An error response of order completion. The app reads the code, the customer reads the text. */
const refuseToComplete = ({code, field, humanMessage}: CompletionRefusal) =>
  new Refusal(422, {
    errors: {[field]: humanMessage},
    errorMessages: [{type: code, code, field, message: code, humanMessage}],
  });

const IN_PROGRESS: CompletionRefusal = {
  code: 'completion_in_progress',
  field: 'base',
  humanMessage: 'Заказ ещё оформляется',
};
const COMPLETED: CompletionRefusal = {
  code: 'order_is_completed',
  field: 'base',
  humanMessage: 'Этот заказ уже оформлен',
};
const PHONE_NOT_CONFIRMED: CompletionRefusal = {
  code: 'phone_not_confirmed',
  field: 'base',
  humanMessage: 'Подтвердите номер телефона, чтобы оформить заказ',
};

const MONEY_RETURNS_TEXT = 'Деньги вернутся';
const payerChangedText = (company: {name: string} | null) =>
  company
    ? `Теперь за\u00a0заказ платит ${company.name}. Проверьте реквизиты и\u00a0нажмите ещё раз`
    : 'Теперь за\u00a0заказ платите вы\u00a0сами, а\u00a0не\u00a0компания. Проверьте и\u00a0нажмите ещё раз';

/** Routes from the settings of the checkout to the placed order. */
export const routes: Routes = (app, context) => {
  const bonuses = context.store(createOrderBonuses);
  const carts = context.store(createCarts);
  const checkouts = context.store(createCheckouts);
  const earned = context.store(createEarnedCodes);
  const answers = context.store(createOrderAnswers);
  const placed = context.store(createPlacedOrders);
  const orderPages = context.store(createOrderPages);
  const payments = context.store(createPayments);
  const promoCodes = context.store(createPromoCodes);
  const requisites = context.store(createCompanyRequisites);
  const slots = context.store(createSlots);

  const numberOf = (request: FastifyRequest) => (request.params as {number: string}).number;
  const responseContextOf = (request: FastifyRequest) => ({
    service: `${request.protocol}://${request.host}`,
    now: context.now(),
  });
  const findPlaced = (request: FastifyRequest): PlacedOrder | undefined => {
    const account = context.guestOrCustomer(request);
    return account && placed.current.find(numberOf(request), account.id);
  };
  const cartOf = (request: FastifyRequest): Cart => {
    const cart = carts.current.find({number: numberOf(request)}, context.guestOrCustomer(request)?.id);
    if (!cart) throw notFound('Заказ не нашёлся');
    return cart;
  };

  app.get('/orders/:number', async request => {
    const order = findPlaced(request);
    return orderAnswer({
      order: order
        ? orderPages.current(order, responseContextOf(request))
        : answers.current(cartOf(request), responseContextOf(request)),
    });
  });

  app.put('/orders/:number/store', async request => {
    // A customer who returns to a checkout that is already completed can't change anything in it.
    if (findPlaced(request)) throw refuseToComplete(COMPLETED);
    const cart = cartOf(request);
    const checkout = checkouts.current.of(cart);
    const {order} = read(attributesSchema, request.body);
    // Check this before the customer pays.
    if (order.press_id && context.guestOrCustomer(request)?.hasConfirmedPhone === false)
      throw refuseToComplete(PHONE_NOT_CONFIRMED);
    const chosen = (order.shipments_attributes ?? []).map(shipment => {
      const {id, assembler_comment: comment, delivery_window_id: windowId} = shipment;
      const store = findStore(findStoreOfShipment(cart, id) ?? 0);
      if (!store) throw notFound('В заказе нет этого магазина');
      if (typeof windowId === 'number' && !slots.current.find(cart, store, windowId))
        throw refuseToComplete(SLOT_UNAVAILABLE);
      return {storeId: store.id, comment, windowId};
    });
    const toolId = order.payment_tool_id === undefined ? checkout.paymentToolId : order.payment_tool_id;
    const [spent] = order.loyalties_attributes ?? [];
    const accountId = cart.accountId ?? '';
    const humanMessage = spent?.amount && bonuses.current.refusalFor(accountId, {paymentToolId: toolId});
    if (humanMessage) throw refuse({status: 422, type: 'bonuses_unavailable', humanMessage});
    const {company_requisites_id: requisitesId = null} = order;
    const isOfOtherCompany =
      requisitesId !== null && !requisites.current.find(checkout.company?.id ?? 0, requisitesId);
    if (isOfOtherCompany)
      throw refuse({status: 422, type: 'company_changed', humanMessage: payerChangedText(checkout.company)});
    // Everything has been checked by now, so either all changes are saved or none.
    const {address} = cart;
    const {
      phone,
      door_phone: doorPhone = address?.doorPhone,
      delivery_to_door: deliveryToDoor = address?.deliveryToDoor ?? true,
      ...door
    } = order.address_attributes ?? {};
    if (address) cart.address = {...address, ...door, doorPhone, deliveryToDoor};
    if (phone !== undefined) checkout.phone = phone;
    if (order.email !== undefined) checkout.email = order.email;
    checkout.paymentToolId = toolId;
    if (order.company_requisites_id !== undefined) checkout.requisitesId = requisitesId;
    if (order.closing_documents_required !== undefined)
      checkout.needsDocuments = order.closing_documents_required === true;
    if (spent) checkout.bonuses = Math.max(0, spent.amount);
    // If the customer picks another method later, bonuses aren't spent unless they ask for it again.
    if (!takesBonuses(toolId)) checkout.bonuses = 0;
    const policy = replacementPolicies.find(({id}) => id === order.replacement_policy_id);
    if (policy) checkout.replacementPolicyId = policy.id;
    for (const {storeId, comment, windowId} of chosen) {
      if (typeof comment === 'string') checkout.comments.set(storeId, comment);
      if (typeof windowId === 'number') checkout.windows.set(storeId, windowId);
    }
    const answer = answers.current(cart, responseContextOf(request));
    if (order.press_id) checkout.presses.set(order.press_id, orderFingerprintOf(cart, checkout));
    return orderAnswer({order: answer, meta: {orderChanged: false}});
  });

  const completedOrderResponseOf = (request: FastifyRequest, order: PlacedOrder) => {
    const {service, now} = responseContextOf(request);
    return completeAnswer({
      order: {
        number: order.number,
        uuid: order.uuid,
        state: 'complete',
        shippingMethodKind: order.shipments.every(({kind}) => kind === 'PICKUP') ? 'pickup' : 'by_courier',
        shipments: order.shipments.map(shipment => {
          const store = findStore(shipment.storeId)!;
          const retailer = findRetailer(store.retailerId)!;
          const {id, name, slug} = retailer;
          const code = stageOf(shipment, now);
          const {name: title, description} = describeStage(shipment, now);
          return {
            visibleNumber: shipment.visibleNumber,
            number: shipment.number,
            uuid: uuidOf(`shipment ${shipment.number}`),
            store: {
              id: store.id,
              uuid: store.uuid,
              name,
              location: {fullAddress: store.address, city: store.house.city},
            },
            retailer: {id, name, slug, appearance: appearanceOf(retailer, service)},
            deliveryMap: null,
            deliveryInfo: {
              titleText: null,
              timeText: formatTimeSlot(shipment.window, now),
              warningText: null,
            },
            stateInfo: {code, name: title, description, flowDeviationRisk: null},
            userActions: {cancel: {available: true}},
          };
        }),
      },
    });
  };

  // What customers have saved by ordering instead of going to the store.
  app.get('/orders/:number/statistics', async request => {
    const account = context.customer(request);
    const order = findPlaced(request);
    if (!order) throw notFound('Заказ не нашёлся');
    const orders = placed.current.ofAccount(account.id);
    const shipments = orders.flatMap(order => order.shipments);
    const first = order.shipments[0]!;
    const times = new Set(order.shipments.map(({window}) => formatTimeSlot(window, context.now())));
    const sum = (cost: 'goods' | 'discount') =>
      shipments.reduce((all, {costs}) => all + costs[cost], 0) / 100;
    const cashback = orders
      .flatMap(placed => placed.shipments.map(shipment => bonuses.current.earnedBonusesOf(placed, shipment)))
      .reduce((all, amount) => all + amount, 0);
    const isMember = bonuses.current.isMember(account.id);
    return statisticsAnswer({
      orderSerialNumber: orders.length,
      // The same number as on the screen of promo codes, which this leads to.
      promocodesCount: promoCodes.current.offeredTo(earned.current.historyOf(account.id)).length,
      earnedBonuses: isMember ? cashback : 0,
      missingLoyaltyBonuses: isMember ? 0 : cashback,
      isUserInLoyalty: isMember,
      showLoyaltyButton: !isMember,
      savedMoney: Math.round(sum('discount')),
      savedTime: orders.length,
      usersStats: {earnedBonuses: 850, savedMoney: 2400, savedTime: 10},
      savedUsersStats: 10,
      shipmentNumber: first.number,
      // If the parts of an order arrive at different times, there is no common time to show.
      deliveryInfo: {timeText: times.size === 1 ? [...times][0] : null},
      isPickup: first.kind === 'PICKUP',
    });
  });

  // An order is placed only once, even if the request is repeated. From then on, its number identifies the
  // placed order.
  const complete = async (request: FastifyRequest) => {
    const {id} = context.customer(request);
    const before = findPlaced(request);
    if (before) throw refuseToComplete(before.completedAt > context.now() ? IN_PROGRESS : COMPLETED);
    const cart = cartOf(request);
    const {press_id: pressId, total} = read(completionSchema, request.body);
    const completion = placed.current.placeOrder(cart, id, {id: pressId, total});
    if ('refusal' in completion) {
      const {refusal} = completion;
      const {paymentToolId: toolId, company} = checkouts.current.of(cart);
      // If the payment was already confirmed, the text must also say that the money will be returned.
      const isAlreadyPaid = payments.current.isApproved({
        orderNumber: cart.number,
        accountId: id,
        toolId,
        payerId: company?.id,
        sum: 0,
      });
      throw refuseToComplete(
        isAlreadyPaid
          ? {...refusal, humanMessage: `${refusal.humanMessage}. ${MONEY_RETURNS_TEXT}`}
          : refusal,
      );
    }
    const {order} = completion;
    if (order.completedAt > context.now()) throw refuseToComplete(IN_PROGRESS);
    return completedOrderResponseOf(request, order);
  };
  app.post('/orders/:number/complete', complete);
  app.post('/orders/:number/completion', complete);
};
