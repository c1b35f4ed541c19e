import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {responseDTOSchema} from '../../packages/shops/smodule-delivery-terms/src/format/schema';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import {formatTownTime, townTime} from '../time';
import {createCarts} from '../world/carts';
import type {DeliveryPrice, DeliveryRefusal, DeliveryTerms, PriceStep, Slot} from '../world/delivery-terms';
import {serviceCharge, stepAt, termsOf} from '../world/delivery-terms';
import {findRetailer} from '../world/retailers';
import type {Delivery, LinearPricing} from '../world/shop-model';
import {scheduleOf, verticalOf} from '../world/store-answers';
import {findStore} from '../world/stores';

const documentSchema = z.object({
  data: z.object({
    tenant: z.literal('LUMECO'),
    storeId: z.string().check(z.regex(/^\d+$/)),
    coordinates: z.object({lat: z.number(), lon: z.number()}),
    orderNumber: z.string(),
    cartUuid: z.optional(z.string()),
    currentShippingMethod: z.string(),
    cartWithItems: z.boolean(),
    conditions: z.array(
      z.object({
        shippingMethod: z.enum(['BY_COURIER', 'PICKUP', 'SCAN_PAY_GO']),
        nextDeliveryType: z.enum(['NEAREST', 'PROFIT']),
        includes: z.array(z.literal('PRICING')),
      }),
    ),
  }),
});

const termsAnswer = answerFor<typeof responseDTOSchema>();

/** Reasons for missing delivery, as the app expects them. It reads a reduced radius as "too many orders". */
const reasons = {
  full: 'ETA_DISABLE_REASON_DELIVERY_RADIUS',
  closed: 'ETA_DISABLE_REASON_INTERVAL',
  heavy: 'ETA_DISABLE_REASON_UNKNOWN',
  unreachable: 'ETA_DISABLE_REASON_UNKNOWN',
} as const satisfies Record<DeliveryRefusal, string>;

const verticals = {grocery: 'GROCERY', pharm: 'PHARM', restaurant: 'RESTAURANT'} as const;

const showSlot = ({kind, startsAt, endsAt, minutes}: Slot) => ({
  kind: kind.toUpperCase(),
  startsAt: formatTownTime(startsAt),
  endsAt: formatTownTime(endsAt),
  ...(minutes && {estimateMinutesMin: minutes[0], estimateMinutesMax: minutes[1]}),
});

const showPricing = (
  {delivery, surge, overweight, assembly, service, total}: DeliveryPrice,
  steps: readonly PriceStep[],
  minOrder: number,
  sum: number,
) => {
  const current = stepAt(steps, sum, minOrder);
  const cheapest = steps.at(-1)!;
  const parameters = {rate: serviceCharge.rate, min_price: serviceCharge.min, max_price: serviceCharge.max};
  return {
    deliveryPrice: total,
    minDeliveryPrice: cheapest.price,
    maxDeliveryPrice: steps[0]!.price,
    minDeliveryPriceCartAmount: cheapest.from,
    assemblyPrice: assembly,
    currentPriceComponents: [
      {type: 'delivery', price: delivery - surge},
      ...(surge > 0 ? [{type: 'surge', price: surge}] : []),
      ...(overweight > 0 ? [{type: 'overweight', price: overweight}] : []),
      ...(assembly > 0 ? [{type: 'assembly', price: assembly}] : []),
      {
        type: 'service_charge',
        price: service,
        data: Object.entries(parameters).map(([name, value]) => ({name, value})),
      },
    ],
    ladder: {
      steps: steps.map(({from, price}, index) => ({
        moneyFrom: from,
        // The last step has no upper limit.
        moneyTo: steps[index + 1] ? steps[index + 1]!.from - 1 : from,
        deliveryOnlyPrice: price,
        deliveryPrice: price + assembly,
        assemblyPrice: assembly,
        lackPrice: Math.max(0, from - sum),
        step:
          index === current ? 'CURRENT' : index === current + 1 ? 'NEXT' : index < current ? 'PAST' : 'LATER',
      })),
    },
  };
};

/** The delivery prices without the discount. */
const showWithout = (discount: number, steps: readonly PriceStep[]) => ({
  minDeliveryPrice: steps.at(-1)!.price + discount,
  maxDeliveryPrice: steps[0]!.price + discount,
});

const showFall = (
  {from, priceStep, cartStep}: LinearPricing,
  steps: readonly PriceStep[],
  discount: number,
) => ({
  types: [
    {
      type: 'DELIVERY',
      startMinCart: from,
      startPrice: steps[0]!.price + discount,
      stepPrice: priceStep,
      cartStep: cartStep,
      newcomerDiff: discount > 0 ? {diff: discount} : undefined,
    },
  ],
});

const showCondition = (
  terms: DeliveryTerms,
  method: string,
  nextDeliveryType: 'NEAREST' | 'PROFIT',
  sum: number,
  {linearPricing, newcomerDiscount: discount = 0}: Partial<Delivery> = {},
) => {
  const {next, price, steps} = (nextDeliveryType === 'PROFIT' && terms.cheaper) || terms;
  const {ladder, ...pricing} = showPricing(price, steps, terms.minOrder, sum);
  return {
    nextDeliveryType,
    shippingMethod: method,
    nextDelivery: next ? showSlot(next) : undefined,
    minCartAmount: terms.minOrder,
    surgeOn: terms.hasSurge && steps === terms.steps,
    // Pickup has no delivery price that could fall.
    pricing:
      method === 'PICKUP'
        ? pricing
        : {
            ...pricing,
            ...(linearPricing ? {linear: showFall(linearPricing, steps, discount)} : {ladder}),
            customerDiff: discount > 0 ? showWithout(discount, steps) : undefined,
          },
  };
};

/** Routes that return the price and time of delivery for a store and cart. */
export const routes: Routes = (app, context) => {
  const carts = context.store(createCarts);

  /** If the customer has no cart yet, the price is for an empty one. */
  const goodsIn = (request: FastifyRequest, storeId: number, uuid?: string, number = '') => {
    const cart = carts.current.find(uuid ? {uuid} : {number}, context.guestOrCustomer(request)?.id);
    return cart ? carts.current.goodsTotalsOf(cart, storeId) : {sum: 0, weight: 0};
  };

  app.post('/delivery-conditions', async request => {
    const {data} = read(documentSchema, request.body);
    const store = findStore(Number(data.storeId));
    const retailer = store && findRetailer(store.retailerId);
    if (!retailer) throw notFound('Такого магазина нет');
    const cart = goodsIn(request, store.id, data.cartUuid, data.orderNumber);
    const now = context.now();
    const termsFor = (method: string) =>
      termsOf(store, {
        to: data.coordinates,
        now,
        method: method === 'BY_COURIER' ? 'by_courier' : 'pickup',
        cart,
      });
    const {next, refusal, shift, weight, cheaper} = termsFor(data.currentShippingMethod);
    return termsAnswer({
      data: {
        store: {
          id: data.storeId,
          retailerId: String(retailer.id),
          vertical: verticals[verticalOf(retailer)],
          onDemandRaw: next?.kind === 'on_demand',
          availableForPickup: retailer.pickup !== null,
          pickupStartsAt: townTime(shift.opensAt).time,
          pickupEndsAt: townTime(shift.closesAt).time,
          defaultShippingMethod: retailer.delivery ? 'by_courier' : 'pickup',
          etaDisableReason: refusal ? reasons[refusal] : undefined,
          // Heavy orders are delivered by the retailer's own van.
          ordersApiIntegrationType:
            weight.van && cart.weight >= weight.courier ? 'DELIVERY_BY_RETAILER' : 'DELIVERY_BY_SERVICE',
          schedule: scheduleOf(shift, now),
          addressInfo: store.address,
        },
        conditions: data.conditions
          .filter(({nextDeliveryType}) => nextDeliveryType === 'NEAREST' || cheaper)
          .map(({shippingMethod, nextDeliveryType}) =>
            showCondition(
              termsFor(shippingMethod),
              shippingMethod,
              nextDeliveryType,
              cart.sum,
              retailer.delivery ?? undefined,
            ),
          ),
        metadata: {
          cart: {itemTotal: cart.sum, totalWeight: cart.weight},
          deliveryWindowLimits:
            data.currentShippingMethod === 'BY_COURIER'
              ? {
                  deliveryWeightLimits: {
                    courier: {minWeight: 0, maxWeight: weight.courier},
                    cargo: weight.van ? {minWeight: weight.courier, maxWeight: weight.van} : undefined,
                  },
                }
              : undefined,
        },
      },
    });
  });
};
