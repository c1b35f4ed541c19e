import * as z from '@lmco/core-schema';
import type {CreditCardsHttpSchema} from '../../packages/payment/fmodule-payment-cards/src/server';
import type {SortedPaymentToolsHttpSchema} from '../../packages/payment/smodule-payments/src/server';
import {findCustomer} from '../accounts';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import {drawPaymentLogo} from '../payment-logos';
import {createCarts} from '../world/carts';
import {createCompanies} from '../world/companies';
import {createOrderAnswers} from '../world/orders';
import {LOGOS_PATH, paymentToolsOf} from '../world/payment-tools';
import {createPayments, type SavedCard} from '../world/payments';
import {createPlacedOrders} from '../world/placed-orders';
import {requirements} from '../world/restrictions';

const toolsAnswer = answerFor<typeof SortedPaymentToolsHttpSchema>();
const cardsAnswer = answerFor<typeof CreditCardsHttpSchema>();

export const cardResponseOf = ({id, brand, lastDigits, expires, isOfCompany}: SavedCard) => {
  const [month = '', year = ''] = expires.split('/');
  const name = `${brand} ${lastDigits}`;
  return {
    id,
    title: name,
    name: null,
    year: `20${year}`,
    month,
    lastDigits,
    state: 'authorized',
    ccType: brand,
    eligible: true,
    corporate: isOfCompany,
    paymentTool: {id, name, description: null, minOrderAmount: null, maxOrderAmount: null},
  } as const;
};

/** By law, these products must be sold in person. */
const SOLD_AT_TILL: readonly string[] = [requirements.alcohol.type, requirements.tobacco.type];

/** Routes for payment methods and saved cards. */
export const routes: Routes = (app, context) => {
  const carts = context.store(createCarts);
  const orders = context.store(createOrderAnswers);
  const companies = context.store(createCompanies);
  const payments = context.store(createPayments);
  const placed = context.store(createPlacedOrders);

  app.get<{Params: {number: string}}>('/orders/:number/payment_tools', async request => {
    const account = context.customer(request);
    const {company_id} = read(z.object({company_id: z.optional(z.string())}), request.query);
    const {number} = request.params;
    const cart = carts.current.find({number}, account.id);
    const service = `${request.protocol}://${request.host}`;
    if (!cart) {
      if (!placed.current.find(number, account.id)) throw notFound('Заказ не нашёлся');
      // After an order is placed, only tips are paid for it. They are paid by card, and at once.
      const {gateway, cardsOf} = payments.current;
      const tools = paymentToolsOf(
        {total: 0, isPickup: false, verticals: [], isSoldAtTill: false},
        {cards: cardsOf(account.id), isBankClient: false, isForCompany: false},
        gateway,
        service,
      );
      const byCard = tools.filter(({type, id}) => type === 'UPI' || id === 'new_card');
      return toolsAnswer({paymentTools: byCard, currentGateway: gateway});
    }
    const order = orders.current(cart, {service, now: context.now()});
    const shipments = order.shipments.filter(({checkout}) => checkout);
    const products = shipments.flatMap(({lineItems}) => lineItems.map(({product}) => product));
    const customer = findCustomer(account.id);
    const {gateway} = payments.current;
    return toolsAnswer({
      paymentTools: paymentToolsOf(
        {
          total: order.total + shipments.reduce((sum, {bonusDiscount}) => sum + (bonusDiscount ?? 0), 0),
          isPickup: order.shippingMethodKind === 'pickup',
          verticals: shipments.flatMap(({vertical}) => vertical ?? []),
          isSoldAtTill: products.some(product =>
            product.requirements.some(({type}) => SOLD_AT_TILL.includes(type)),
          ),
        },
        {
          cards: payments.current.cardsOf(account.id),
          isBankClient: customer?.bankClient === true,
          isForCompany: companies.current.find(account.id, Number(company_id)) !== undefined,
        },
        gateway,
        service,
      ),
      currentGateway: gateway,
    });
  });

  app.get('/credit_cards', async request =>
    cardsAnswer({creditCards: payments.current.cardsOf(context.customer(request).id).map(cardResponseOf)}),
  );

  app.delete<{Params: {id: string}}>('/credit_cards/:id', async (request, reply) => {
    const {id} = context.customer(request);
    if (!payments.current.removeCard(id, Number(request.params.id))) throw notFound('Этой карты уже нет');
    return reply.status(204).send();
  });

  const logos = new Map<string, Promise<Buffer | undefined>>();
  app.get<{Params: {name: string}}>(`${LOGOS_PATH}/:name.webp`, async (request, reply) => {
    const {name} = request.params;
    const drawing = logos.get(name) ?? drawPaymentLogo(name);
    const logo = await drawing;
    if (!logo) throw notFound('Такой картинки нет');
    logos.set(name, drawing);
    return reply.type('image/webp').header('cache-control', 'public, max-age=31536000, immutable').send(logo);
  });
};
