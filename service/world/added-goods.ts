import {randomUUID} from 'node:crypto';
import {isSameDoor} from '../../packages/core/core-utils/src/ship-address';
import type {ServiceContext} from '../context';
import type {SeenSum} from '../seen-sum';
import type {Offer} from './assortment';
import {priceOf} from './cart-lines';
import {type Cart, type CartLine, createCarts} from './carts';
import {ADDITIONAL_PAYMENT_ERRORS, createCharges, type SeenAndCurrentPrice} from './charges';
import {orderableLinesOf} from './checkouts';
import {termsOf} from './delivery-terms';
import {createOrderBonuses} from './order-bonuses';
import {type PlacedLine, type PlacedOrder, type PlacedShipment, stageOf, sumOf} from './placed-order';
import {isPickupOnly} from './restrictions';
import {findRetailer} from './retailers';
import {createShelves} from './shelves';
import {findStore} from './stores';

/** Why the goods can't be added: the app reads the type, and the customer reads the text. */
export type AdditionRefusal = {
  readonly type:
    | 'shipment_state'
    | 'alcohol'
    | 'out_of_stock'
    | 'overweight'
    | 'payment'
    | 'payer'
    | 'address'
    | 'cart_changed'
    | 'price_changed';
  readonly text: string;
  /** The product whose price has risen. */
  readonly offer?: Offer;
};

export type Addition = {readonly order: PlacedOrder} | {readonly refusal: AdditionRefusal};

type OrderedShipment = {readonly order: PlacedOrder; readonly shipment: PlacedShipment};

const refusals = {
  shipment_state: 'Заказ уже собрали, добавить к\u00a0нему ничего нельзя. Оформите новый',
  alcohol: 'Алкоголь, табак и\u00a0лекарства по\u00a0рецепту можно только забрать из\u00a0магазина',
  out_of_stock: 'Столько в\u00a0магазине уже\u00a0нет',
  overweight: 'Заказ станет слишком тяжёлым, курьер его не\u00a0увезёт',
  payer:
    'За\u00a0этот заказ вы\u00a0платите сами, а\u00a0не\u00a0компания. Для\u00a0компании оформите отдельный',
  address:
    'Этот заказ привезут на\u00a0другой адрес. Проверьте адрес в\u00a0корзине или оформите новый заказ',
  cart_changed: 'Корзина изменилась. Проверьте её и\u00a0нажмите ещё раз',
  price_changed: 'Цена изменилась. Проверьте её и\u00a0добавьте товар ещё раз',
} as const satisfies Readonly<Partial<Record<AdditionRefusal['type'], string>>>;

const refuse = (type: keyof typeof refusals, text: string = refusals[type]): Addition => ({
  refusal: {type, text},
});

/**
 * Whether goods can be added to a placed order. Restaurants cook only what was ordered, and for pickup the
 * customer can buy more in the store.
 */
export const acceptsAddedGoods = ({kind, storeId}: PlacedShipment): boolean =>
  kind !== 'PICKUP' && findRetailer(findStore(storeId)!.retailerId)?.vertical !== 'restaurant';

/** Goods can be added until the order is packed. */
const canStillAdd = (shipment: PlacedShipment, now: number): boolean =>
  acceptsAddedGoods(shipment) && ['ready', 'collecting'].includes(stageOf(shipment, now));

/** Goods that are added to a placed order. They are delivered with it and paid with the same method. */
export const createAddedGoods = (context: ServiceContext) => {
  const shelves = context.store(createShelves);
  const carts = context.store(createCarts);
  const charges = context.store(createCharges);
  const bonuses = context.store(createOrderBonuses);
  /**
   * Packs added so far, by request id. If a response was lost, the app repeats the request, possibly with
   * more packs.
   */
  const addedPacks = new Map<string, number>();

  const isSame = (line: CartLine, other: CartLine) =>
    line.offerId === other.offerId && JSON.stringify(line.options) === JSON.stringify(other.options);

  /** Joins the added goods with the same lines of the order. Packs of both count for bulk prices. */
  const joinLines = (
    lines: readonly PlacedLine[],
    addedLines: readonly CartLine[],
  ): readonly PlacedLine[] => {
    const priced = <T extends CartLine>(line: T) => ({
      ...line,
      ...priceOf(shelves.current.find(line.offerId)!, line),
    });
    return [
      ...lines.map(line => {
        const addedLine = addedLines.find(other => isSame(line, other));
        if (!addedLine) return line;
        const [before, after] = [priced(line), priced({...line, packs: line.packs + addedLine.packs})];
        return {
          ...after,
          sum: line.sum + after.sum - before.sum,
          discount: line.discount + after.discount - before.discount,
        };
      }),
      ...addedLines.filter(other => !lines.some(line => isSame(line, other))).map(priced),
    ];
  };

  const packsOf = (lines: readonly CartLine[], {id}: Offer) =>
    lines.reduce((packs, line) => (line.offerId === id ? packs + line.packs : packs), 0);

  /**
   * How many more packs the order can take. `left` already excludes the packs in the order, but `limit`
   * includes them.
   */
  const maxAddedPacks = ({shipment}: OrderedShipment, offer: Offer) =>
    Math.max(0, Math.min(offer.left, (offer.limit ?? offer.left) - packsOf(shipment.lines, offer)));

  const isTooHeavy = ({order, shipment}: OrderedShipment, lines: readonly CartLine[]) => {
    const weight = lines.reduce(
      (grams, {offerId, packs}) => grams + (shelves.current.find(offerId)?.goods.grams ?? 0) * packs,
      0,
    );
    const terms = termsOf(findStore(shipment.storeId)!, {
      to: order.address,
      now: context.now(),
      method: 'by_courier',
      cart: {sum: 0, weight},
    });
    return terms.refusal === 'heavy';
  };

  /** Adds the goods and charges for them. Delivery is already paid, whatever the order weighs now. */
  const addAndCharge = (
    target: OrderedShipment,
    added: readonly CartLine[],
    bill: SeenAndCurrentPrice,
  ): Addition => {
    const {order, shipment} = target;
    if (!canStillAdd(shipment, context.now())) return refuse('shipment_state');
    const offers = added.flatMap(({offerId}) => shelves.current.find(offerId) ?? []);
    if (offers.length === 0 || offers.length < added.length) return refuse('out_of_stock');
    if (offers.some(({goods}) => isPickupOnly(goods))) return refuse('alcohol');
    const missing = offers.find(offer => maxAddedPacks(target, offer) < packsOf(added, offer));
    if (missing) {
      const {goods, left} = missing;
      const room = maxAddedPacks(target, missing);
      if (room > 0) return refuse('out_of_stock', `${goods.name}: можно добавить только ${room}\u00a0шт`);
      return refuse('out_of_stock', left > 0 ? `${goods.name}: больше в\u00a0один заказ нельзя` : undefined);
    }
    const lines = joinLines(shipment.lines, added);
    if (isTooHeavy(target, lines)) return refuse('overweight');
    const more = sumOf(lines, 'sum') - sumOf(shipment.lines, 'sum');
    const {costs} = shipment;
    const paymentFailure = charges.current.chargeDifference(order, shipment, costs.total + more, bill);
    if (paymentFailure === 'dearer') return refuse('price_changed');
    if (paymentFailure)
      return {
        refusal: {
          type: 'payment',
          text: `${ADDITIONAL_PAYMENT_ERRORS[paymentFailure]}. Оформите отдельный заказ`,
        },
      };
    shipment.costs = {
      ...costs,
      goods: costs.goods + more,
      discount: costs.discount + sumOf(lines, 'discount') - sumOf(shipment.lines, 'discount'),
      total: costs.total + more,
    };
    shipment.lines = lines;
    for (const {offerId, packs} of added) shelves.current.removeFromStock(offerId, packs);
    bonuses.current.updateEarnedBonuses(order, shipment);
    return {order};
  };

  /** Refuses if the app showed another payer than that of the order. */
  const refuseOtherPayer = (
    {order: {company}}: OrderedShipment,
    companyId: number | null,
  ): Addition | undefined => {
    if ((company?.id ?? null) === companyId) return undefined;
    return refuse(
      'payer',
      company &&
        `За\u00a0этот заказ платит ${company.name}. Если платит кто\u2011то другой, оформите отдельный`,
    );
  };

  /** Handles a repeated request only once. */
  const addOnlyMissing = (
    key: string,
    target: OrderedShipment,
    packs: number,
    add: (missing: number) => Addition,
  ): Addition => {
    // If the order was cancelled, goods that were added before aren't delivered either.
    if (target.shipment.canceledAt !== null)
      return refuse('shipment_state', 'Этот заказ уже отменён. Оформите новый');
    const missing = packs - (addedPacks.get(key) ?? 0);
    if (missing <= 0) return {order: target.order};
    const addition = add(missing);
    if ('order' in addition) addedPacks.set(key, packs);
    return addition;
  };

  return {
    canAddGoods: ({order, shipment}: OrderedShipment): boolean =>
      canStillAdd(shipment, context.now()) && charges.current.canChargeMore(order),
    addProduct: (
      target: OrderedShipment,
      requested: {requestId: string; sku: string; packs: number; companyId: number | null; seen: SeenSum},
    ): Addition =>
      addOnlyMissing(`${target.shipment.number} ${requested.requestId}`, target, requested.packs, packs => {
        const offer = shelves.current.findByRetailerSku(target.shipment.storeId, requested.sku);
        if (!offer) return refuse('out_of_stock');
        const payer = refuseOtherPayer(target, requested.companyId);
        if (payer) return payer;
        // The price may be lower, because packs that are already in the order count for bulk prices.
        const {sum: price} = priceOf(offer, {packs: requested.packs, options: []});
        const line = {uuid: randomUUID(), offerId: offer.id, packs, options: []};
        const addition = addAndCharge(target, [line], {seen: requested.seen, price});
        return 'refusal' in addition && addition.refusal.type === 'price_changed'
          ? {refusal: {...addition.refusal, offer}}
          : addition;
      }),
    /**
     * Adds everything that the cart has from the shipment's store, if it is still what the customer agreed
     * to. The cart then gets a new number, so a retry is recognised by the old one.
     */
    mergeCart: (
      target: OrderedShipment,
      agreed: {cartNumber: string; companyId: number | null; seen: SeenSum},
      cart: Cart | undefined,
    ): Addition =>
      // If the total has changed, it is a new request.
      addOnlyMissing(`${target.shipment.number} ${agreed.cartNumber} ${agreed.seen}`, target, 1, () => {
        const {storeId} = target.shipment;
        const refusal = refuseOtherPayer(target, agreed.companyId);
        if (refusal) return refusal;
        if (cart?.number !== agreed.cartNumber) return refuse('cart_changed');
        if (!cart.address || !isSameDoor(cart.address, target.order.address)) return refuse('address');
        const {sum: price} = carts.current.goodsTotalsOf(cart, storeId);
        if (price !== agreed.seen) return refuse('cart_changed');
        const lines = orderableLinesOf(cart, storeId, shelves.current);
        const addition = addAndCharge(target, lines, {seen: agreed.seen, price});
        if ('order' in addition) carts.current.removeOrdered(cart, lines);
        return addition;
      }),
  };
};
