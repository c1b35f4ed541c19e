import {uuidOf} from '../ids';
import type {Offer} from './assortment';
import {lineSum} from './cart-lines';
import type {Costs} from './checkouts';
import {fateOf, type PlacedLine, type PlacedOrder, type PlacedShipment, stageOf, sumOf} from './placed-order';
import type {Shelves} from './shelves';

export interface AssemblyItem {
  line: PlacedLine;
  status: 'awaited' | 'found' | 'missing' | 'replaced';
  /** The product that was packed instead. */
  replacement?: PlacedLine;
}

type Agreed = Pick<PlacedOrder, 'replacementPolicyId'>;

/** Ids of the policies that allow replacements: at once, or if the customer doesn't answer the phone. */
const REPLACES: ReadonlySet<number> = new Set([1, 3]);

/**
 * Finds a product of the same kind and a similar price. The result doesn't depend on current stock, so it
 * stays the same later.
 */
const findReplacement = (
  {lines}: PlacedShipment,
  {offerId}: PlacedLine,
  shelves: Shelves,
): Offer | undefined => {
  const gone = shelves.find(offerId);
  if (!gone || gone.goods.options.length > 0) return undefined;
  const {categoryId, sale, price} = gone.goods;
  const ordered = new Set(lines.map(line => line.offerId));
  const distance = ({goods}: Offer) => Math.abs(goods.price - price);
  return shelves
    .offers(gone.storeId)
    .filter(({id}) => !ordered.has(id))
    .filter(({goods}) => goods.categoryId === categoryId && goods.sale === sale && goods.options.length === 0)
    .toSorted((one, other) => distance(one) - distance(other))[0];
};

const collect = (
  order: Agreed,
  shipment: PlacedShipment,
  line: PlacedLine,
  shelves: Shelves,
): AssemblyItem => {
  const fate = fateOf(line);
  if (fate === 'found') return {line, status: 'found'};
  // A replacement that the customer chose for this product has priority over the policy.
  const chosen = line.instead?.flatMap(id => shelves.find(id) ?? [])[0];
  const isReplaced = fate === 'replaced' && REPLACES.has(order.replacementPolicyId);
  const offer = chosen ?? (isReplaced ? findReplacement(shipment, line, shelves) : undefined);
  if (!offer) return {line, status: 'missing'};
  const taken = {
    uuid: uuidOf(`in place of ${line.uuid}`),
    offerId: offer.id,
    packs: line.packs,
    options: [],
  };
  // A replacement never costs more than the ordered product.
  const usual = lineSum(offer, taken);
  const sum = Math.min(usual, line.sum);
  return {line, status: 'replaced', replacement: {...taken, sum, discount: usual - sum}};
};

/** Returns the lines that are actually delivered. */
export const bagOf = (items: readonly AssemblyItem[]): readonly PlacedLine[] =>
  items.flatMap(({line, status, replacement}) => replacement ?? (status === 'missing' ? [] : line));

/**
 * Returns the state of each line and the current price. Missing products cost nothing. The shopper collects
 * one line after the other.
 */
export const assemblyOf = (
  order: Agreed,
  shipment: PlacedShipment,
  shelves: Shelves,
  now: number,
): {items: readonly AssemblyItem[]; costs: Costs} => {
  const {lines, way, costs} = shipment;
  const stage = stageOf(shipment, now);
  if (stage === 'ready' || stage === 'canceled')
    return {items: lines.map(line => ({line, status: 'awaited'})), costs};
  const pace = (way.collectedAt - way.collectingAt) / lines.length;
  const items = lines.map((line, index): AssemblyItem => {
    if (now < way.collectingAt + (index + 1) * pace && stage === 'collecting')
      return {line, status: 'awaited'};
    // The first line is always found, so that no order is empty.
    return index === 0 ? {line, status: 'found'} : collect(order, shipment, line, shelves);
  });
  const bag = bagOf(items);
  const spared = sumOf(lines, 'sum') - sumOf(bag, 'sum');
  const goods = costs.goods - spared;
  // The promo code keeps its discount, up to the price of the remaining goods.
  const promo = Math.min(costs.promo ?? 0, goods);
  // The same applies to bonuses, which can only pay whole roubles.
  const {bonuses} = costs;
  const ofGoods = Math.min(bonuses?.goods ?? 0, Math.floor((goods - promo) / 100) * 100);
  const unused = (costs.promo ?? 0) - promo + (bonuses?.goods ?? 0) - ofGoods;
  return {
    items,
    costs: {
      ...costs,
      goods,
      discount: costs.discount - sumOf(lines, 'discount') + sumOf(bag, 'discount'),
      promo,
      ...(bonuses && {bonuses: {...bonuses, goods: ofGoods}}),
      total: costs.total - spared + unused,
    },
  };
};
