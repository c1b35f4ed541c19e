import {randomUUID} from 'node:crypto';
import type {ServiceContext} from '../context';
import {lineSum, mostPacks} from './cart-lines';
import {type Cart, type CartLine, createCarts} from './carts';
import {buyableOf, costsOf, goodsOf} from './checkouts';
import {termsOf} from './delivery-terms';
import {createOrderBonuses} from './order-bonuses';
import {createPayments} from './payments';
import {type PlacedLine, type PlacedOrder, type PlacedShipment, stageOf} from './placed-order';
import {isPickupOnly} from './restrictions';
import {findRetailer} from './retailers';
import {createShelves} from './shelves';
import {findStore} from './stores';

/** Why nothing was added: the type is for the app, the text for the customer. */
export type AdditionRefusal = {
  readonly type: 'shipment_state' | 'alcohol' | 'out_of_stock' | 'overweight' | 'payment' | 'empty';
  readonly text: string;
};

export type Addition = {readonly order: PlacedOrder} | {readonly refusal: AdditionRefusal};

type Sent = {readonly order: PlacedOrder; readonly shipment: PlacedShipment};

const refusals = {
  shipment_state: 'Заказ уже собрали, добавить к\u00a0нему ничего нельзя. Оформите новый',
  alcohol: 'Алкоголь, табак и\u00a0лекарства по\u00a0рецепту можно только забрать из\u00a0магазина',
  out_of_stock: 'Столько в\u00a0магазине уже\u00a0нет',
  overweight: 'Заказ станет слишком тяжёлым, курьер его не\u00a0увезёт',
  payment: 'Карта, которой оплачен заказ, не\u00a0прошла. Оформите отдельный заказ и\u00a0выберите другую',
  empty: 'В\u00a0корзине нет товаров из\u00a0этого магазина',
} as const satisfies Readonly<Record<AdditionRefusal['type'], string>>;

/** A bank that asks for a code does so only for a whole order. */
const NEEDS_CODE =
  'Банк просит подтвердить доплату, а\u00a0здесь это не\u00a0сделать. Оформите отдельный заказ';

const refuse = (type: AdditionRefusal['type'], text: string = refusals[type]): Addition => ({
  refusal: {type, text},
});

/** Until the bag is closed somebody can still walk past the shelf. A kitchen cooks what was ordered. */
export const canTakeGoods = (shipment: PlacedShipment, now: number): boolean =>
  shipment.kind !== 'PICKUP' &&
  ['ready', 'collecting'].includes(stageOf(shipment, now)) &&
  findRetailer(findStore(shipment.storeId)!.retailerId)?.vertical !== 'restaurant';

/** Goods that follow an order that is placed: they go in the same bag, and are paid in the same way. */
export const createAdditions = (context: ServiceContext) => {
  const shelves = context.store(createShelves);
  const carts = context.store(createCarts);
  const payments = context.store(createPayments);
  const bonuses = context.store(createOrderBonuses);
  /** Packs by what their request calls itself: an answer may be lost, and then the same is asked again, or for more. */
  const done = new Map<string, number>();

  const isSame = (line: CartLine, other: CartLine) =>
    line.offerId === other.offerId && JSON.stringify(line.options) === JSON.stringify(other.options);

  /** What is in the bag already only grows. */
  const join = (lines: readonly PlacedLine[], more: readonly PlacedLine[]): readonly PlacedLine[] => [
    ...lines.map(line => {
      const same = more.find(other => isSame(line, other));
      return same ? {...line, packs: line.packs + same.packs, sum: line.sum + same.sum} : line;
    }),
    ...more.filter(other => !lines.some(line => isSame(line, other))),
  ];

  /** Delivery is paid already. Only a heavier bag costs more. */
  const extraWeightPrice = ({order, shipment}: Sent, added: readonly CartLine[]) => {
    const store = findStore(shipment.storeId)!;
    const weigh = (lines: readonly CartLine[]) =>
      termsOf(store, {
        to: order.address,
        now: context.now(),
        method: 'by_courier',
        cart: goodsOf(lines, shelves.current),
      });
    const after = weigh([...shipment.lines, ...added]);
    return after.refusal === 'heavy'
      ? undefined
      : Math.max(0, after.price.overweight - weigh(shipment.lines).price.overweight);
  };

  const put = (sent: Sent, added: readonly CartLine[]): Addition => {
    const {order, shipment} = sent;
    if (!canTakeGoods(shipment, context.now())) return refuse('shipment_state');
    if (added.length === 0) return refuse('empty');
    const offers = added.map(({offerId}) => shelves.current.find(offerId));
    if (offers.some(offer => offer && isPickupOnly(offer.goods))) return refuse('alcohol');
    const missing = offers.find((offer, index) => !offer || mostPacks(offer, []) < added[index]!.packs);
    if (missing || offers.includes(undefined)) {
      const left = missing ? mostPacks(missing, []) : 0;
      return refuse(
        'out_of_stock',
        missing && left > 0 ? `${missing.goods.name}: осталось только ${left}\u00a0шт` : undefined,
      );
    }
    const overweight = extraWeightPrice(sent, added);
    if (overweight === undefined) return refuse('overweight');
    const lines = added.map(line => ({...line, sum: lineSum(shelves.current.find(line.offerId)!, line)}));
    const more = costsOf(goodsOf(added, shelves.current), {
      delivery: 0,
      surge: 0,
      overweight,
      service: 0,
      total: overweight,
    });
    const payment = payments.current.pay({
      orderNumber: order.number,
      accountId: order.accountId,
      toolId: order.paymentToolId,
      sum: order.shipments.reduce((sum, {costs}) => sum + costs.total, more.total),
    });
    if (payment === 'refused') return refuse('payment');
    if (payment === 'needs_finalization') return refuse('payment', NEEDS_CODE);
    const {costs} = shipment;
    shipment.lines = join(shipment.lines, lines);
    shipment.costs = {
      ...costs,
      goods: costs.goods + more.goods,
      discount: costs.discount + more.discount,
      delivery: costs.delivery + more.delivery,
      total: costs.total + more.total,
    };
    for (const {offerId, packs} of added) shelves.current.take(offerId, packs);
    bonuses.current.promise(order, shipment);
    return {order};
  };

  /** Nothing is added or paid twice. */
  const once = (key: string, sent: Sent, packs: number, add: (missing: number) => Addition): Addition => {
    const missing = packs - (done.get(key) ?? 0);
    if (missing <= 0) return {order: sent.order};
    const addition = add(missing);
    if ('order' in addition) done.set(key, packs);
    return addition;
  };

  return {
    addProduct: (sent: Sent, wish: {requestId: string; sku: string; packs: number}): Addition =>
      once(`${sent.shipment.number} ${wish.requestId}`, sent, wish.packs, packs => {
        const offer = shelves.current.findArticle(sent.shipment.storeId, wish.sku);
        return offer
          ? put(sent, [{uuid: randomUUID(), offerId: offer.id, packs, options: []}])
          : refuse('out_of_stock');
      }),
    /** All that the cart holds of the shipment's store. The cart goes on under another number, so its old one says it. */
    mergeCart: (sent: Sent, cartNumber: string, cart: Cart | undefined): Addition =>
      once(`${sent.shipment.number} ${cartNumber}`, sent, 1, () => {
        if (cart?.number !== cartNumber) return refuse('empty');
        const lines = buyableOf(cart, sent.shipment.storeId, shelves.current);
        const addition = put(sent, lines);
        if ('order' in addition) carts.current.order(cart, lines);
        return addition;
      }),
  };
};
