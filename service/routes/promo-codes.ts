import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {
  PromotionDataDTOSchema,
  PromotionsDTOSchema,
  ValidateDTOSchema,
} from '../../packages/benefits/smodule-promo-code/src/promotions';
import type {OrderHttpSchema} from '../../packages/cart/smodule-current-order/src/order/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read, refuse} from '../errors';
import {makePage} from '../web-page';
import {createCarts} from '../world/carts';
import {createCheckouts} from '../world/checkouts';
import {createEarnedCodes} from '../world/earned-codes';
import {createOrderAnswers} from '../world/orders';
import {createPromoCodes, type PromoCode, promoPartsOf} from '../world/promo-codes';
import {findRetailer} from '../world/retailers';
import {createShelves} from '../world/shelves';

const orderAnswer = answerFor<typeof OrderHttpSchema>();
const listAnswer = answerFor<typeof PromotionsDTOSchema>();
const promotionAnswer = answerFor<typeof PromotionDataDTOSchema>();
const validationAnswer = answerFor<typeof ValidateDTOSchema>();

const MAX_MISSES = 10;
const BLOCKED_MS = 10 * 60_000;

const id = z.optional(z.string());
const checkoutQuery = z.object({retailer_id: z.string(), store_uuid: z.string(), city_id: id});
const number = z.optional(z.mapped(z.string(), Number));
const placeQuery = z.object({lat: number, lon: number});
const codeQuery = z.object({promotion_code: z.string().check(z.minLength(1), z.maxLength(50))});

/** Blocks customers for a while after too many wrong promo codes. */
const createCodeMisses = ({now}: {now: () => number}) => {
  const misses = new Map<string, number[]>();
  const recent = (account: string) =>
    (misses.get(account) ?? []).filter(missedAt => now() - missedAt < BLOCKED_MS);
  return {
    isBlocked: (account: string) => recent(account).length >= MAX_MISSES,
    addMiss: (account: string) => void misses.set(account, [...recent(account), now()]),
  };
};

/** Routes for promo codes and their effect on an order. */
export const routes: Routes = (app, context) => {
  const carts = context.store(createCarts);
  const checkouts = context.store(createCheckouts);
  const earned = context.store(createEarnedCodes);
  const misses = context.store(createCodeMisses);
  const orders = context.store(createOrderAnswers);
  const promoCodes = context.store(createPromoCodes);
  const shelves = context.store(createShelves);

  const serviceOf = (request: FastifyRequest) => `${request.protocol}://${request.host}`;

  const unknownCode = () =>
    refuse({
      status: 422,
      type: 'promotion_not_found',
      humanMessage: 'Такого промокода нет. Проверьте, верно\u00a0ли написали',
    });

  const cartOf = (request: FastifyRequest) => {
    const {number} = request.params as {number: string};
    const cart = carts.current.find({number}, context.customer(request).id);
    if (!cart) throw notFound('Заказ не нашёлся');
    return cart;
  };

  app.post('/orders/:number/promotions', async request => {
    const cart = cartOf(request);
    const account = context.customer(request).id;
    if (misses.current.isBlocked(account))
      throw refuse({status: 403, type: 'too_often', humanMessage: 'Retry later'});
    const promo = promoCodes.current.find(read(codeQuery, request.query).promotion_code);
    if (!promo) {
      misses.current.addMiss(account);
      throw unknownCode();
    }
    const checkout = checkouts.current.of(cart);
    const parts = promoPartsOf(cart, checkout, shelves.current);
    const history = earned.current.historyOf(account, checkout.company?.id);
    const refusal = promoCodes.current.refusalFor(promo, parts, history);
    if (refusal) throw refuse({status: 422, ...refusal});
    checkout.promoCode = promo.code;
    return orderAnswer({order: orders.current(cart, {service: serviceOf(request), now: context.now()})});
  });

  app.delete('/orders/:number/promotions/:code', async request => {
    const cart = cartOf(request);
    checkouts.current.of(cart).promoCode = null;
    return orderAnswer({order: orders.current(cart, {service: serviceOf(request), now: context.now()})});
  });

  const listResponseOf = (request: FastifyRequest, offered: readonly PromoCode[]) => {
    const {lat, lon} = read(placeQuery, request.query);
    const near = lat !== undefined && lon !== undefined ? {lat, lon} : undefined;
    const promotions = offered.map(promo =>
      promoCodes.current.promoCodeResponseOf(promo, serviceOf(request), near),
    );
    return listAnswer({
      data: {
        // The local service groups its promo codes only by vertical.
        categories: [],
        verticals: promoCodes.current.verticals
          .map(vertical => ({
            ...vertical,
            promotionsCount: promotions.filter(({verticals}) =>
              verticals.some(known => known.id === vertical.id),
            ).length,
          }))
          .filter(({promotionsCount}) => promotionsCount > 0),
        promotions,
      },
    });
  };

  app.get('/personal_promotions/promotions/checkout', async request => {
    const account = context.customer(request).id;
    const history = earned.current.historyOf(account);
    const retailer = findRetailer(Number(read(checkoutQuery, request.query).retailer_id));
    if (!retailer) throw notFound('Такого магазина нет');
    const cart = carts.current.ofAccount(account);
    const parts = cart ? promoPartsOf(cart, checkouts.current.of(cart), shelves.current) : [];
    const isReady = (promo: PromoCode) => !promoCodes.current.refusalFor(promo, parts, history);
    const offered = promoCodes.current.offeredTo(history, retailer);
    // Promo codes that can be used now come first. The others need a larger order.
    return listResponseOf(request, [...offered.filter(isReady), ...offered.filter(promo => !isReady(promo))]);
  });

  app.get('/personal_promotions/promotions/segment', async request =>
    listResponseOf(
      request,
      promoCodes.current.offeredTo(earned.current.historyOf(context.customer(request).id)),
    ),
  );

  const promotionResponseOf = (request: FastifyRequest, promo: PromoCode | undefined) => {
    const account = context.customer(request);
    if (!promo) throw unknownCode();
    const refusal = promoCodes.current.customerRefusalOf(promo, earned.current.historyOf(account.id));
    if (refusal) throw refuse({status: 422, ...refusal});
    return promotionAnswer({data: promoCodes.current.promoCodeResponseOf(promo, serviceOf(request))});
  };

  app.get<{Params: {code: string}}>('/personal_promotions/promotion/segment/promocode/:code', async request =>
    promotionResponseOf(request, promoCodes.current.find(request.params.code)),
  );
  app.get<{Params: {id: string}}>('/personal_promotions/promotion/:id', async request =>
    promotionResponseOf(request, promoCodes.current.findById(request.params.id)),
  );

  // Guests can check codes too. Whether a code fits the order, or was given to this customer, is checked at
  // the checkout.
  app.get<{Params: {code: string}}>('/personal_promotions/promocodes/:code/validation', async request => {
    const promo = promoCodes.current.find(request.params.code);
    if (!promo) throw unknownCode();
    const history = earned.current.historyOf(context.guestOrCustomer(request)?.id);
    const refusal = promoCodes.current.customerRefusalOf(promo, {gifts: new Set([promo.code]), ...history});
    if (refusal) throw refuse({status: 422, ...refusal});
    return validationAnswer({promotionCode: promoCodes.current.orderPromotionOf(promo.code)});
  });

  app.get<{Params: {id: string}}>('/promo-codes/:id/terms', async (request, reply) => {
    const promo = promoCodes.current.findById(request.params.id);
    if (!promo) throw notFound('Такого промокода нет');
    const {title, conditions} = promoCodes.current.promoCodeResponseOf(promo, serviceOf(request));
    return reply.type('text/html').send(
      makePage({
        name: 'Торвен',
        title: 'Условия промокода',
        body: `<h1>${title}</h1>${conditions.map(condition => `<p>${condition}</p>`).join('')}`,
        footer: 'Скидка действует на товары, доставка оплачивается отдельно',
      }),
    );
  });
};
