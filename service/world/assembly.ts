import {uuidOf} from '../ids';
import type {Offer} from './assortment';
import {lineSum} from './cart-lines';
import type {Costs} from './checkouts';
import {
  collectingResultOf,
  type PlacedLine,
  type PlacedOrder,
  type PlacedShipment,
  stageOf,
  sumOf,
} from './placed-order';
import type {Shelves} from './shelves';

export interface AssemblyItem {
  line: PlacedLine;
  status: 'awaited' | 'found' | 'missing' | 'replaced';
  /** The product that was packed instead. */
  replacement?: PlacedLine;
}

type WithReplacementPolicy = Pick<PlacedOrder, 'replacementPolicyId'>;

/** Ids of the policies that allow replacements: at once, or if the customer doesn't answer the phone. */
const REPLACING_POLICY_IDS: ReadonlySet<number> = new Set([1, 3]);

/**
 * Finds a product of the same kind and a similar price. The result doesn't depend on current stock, so it
 * stays the same later.
 */
const findReplacement = (
  {lines}: PlacedShipment,
  {offerId}: PlacedLine,
  shelves: Shelves,
): Offer | undefined => {
  const missingOffer = shelves.find(offerId);
  if (!missingOffer || missingOffer.goods.options.length > 0) return undefined;
  const {categoryId, sale, price} = missingOffer.goods;
  const ordered = new Set(lines.map(line => line.offerId));
  const distance = ({goods}: Offer) => Math.abs(goods.price - price);
  return shelves
    .offers(missingOffer.storeId)
    .filter(({id}) => !ordered.has(id))
    .filter(({goods}) => goods.categoryId === categoryId && goods.sale === sale && goods.options.length === 0)
    .toSorted((one, other) => distance(one) - distance(other))[0];
};

const collectLine = (
  order: WithReplacementPolicy,
  shipment: PlacedShipment,
  line: PlacedLine,
  shelves: Shelves,
): AssemblyItem => {
  const result = collectingResultOf(line);
  if (result === 'found') return {line, status: 'found'};
  // A replacement that the customer chose for this product has priority over the policy.
  const chosen = line.replacementOfferIds?.flatMap(id => shelves.find(id) ?? [])[0];
  const isReplaced = result === 'replaced' && REPLACING_POLICY_IDS.has(order.replacementPolicyId);
  const offer = chosen ?? (isReplaced ? findReplacement(shipment, line, shelves) : undefined);
  if (!offer) return {line, status: 'missing'};
  const replacementLine = {
    uuid: uuidOf(`in place of ${line.uuid}`),
    offerId: offer.id,
    packs: line.packs,
    options: [],
  };
  // A replacement never costs more than the ordered product.
  const usualSum = lineSum(offer, replacementLine);
  const sum = Math.min(usualSum, line.sum);
  return {line, status: 'replaced', replacement: {...replacementLine, sum, discount: usualSum - sum}};
};

/** Returns the lines that are actually delivered. */
export const deliveredLinesOf = (items: readonly AssemblyItem[]): readonly PlacedLine[] =>
  items.flatMap(({line, status, replacement}) => replacement ?? (status === 'missing' ? [] : line));

/**
 * Returns the state of each line and the current price. Missing products cost nothing. The shopper collects
 * one line after the other.
 */
export const assemblyOf = (
  order: WithReplacementPolicy,
  shipment: PlacedShipment,
  shelves: Shelves,
  now: number,
): {items: readonly AssemblyItem[]; costs: Costs} => {
  const {lines, stepTimes, costs} = shipment;
  const stage = stageOf(shipment, now);
  if (stage === 'ready' || stage === 'canceled')
    return {items: lines.map(line => ({line, status: 'awaited'})), costs};
  const msPerLine = (stepTimes.collectedAt - stepTimes.collectingAt) / lines.length;
  const items = lines.map((line, index): AssemblyItem => {
    if (now < stepTimes.collectingAt + (index + 1) * msPerLine && stage === 'collecting')
      return {line, status: 'awaited'};
    // The first line is always found, so that no order is empty.
    return index === 0 ? {line, status: 'found'} : collectLine(order, shipment, line, shelves);
  });
  const deliveredLines = deliveredLinesOf(items);
  const undeliveredSum = sumOf(lines, 'sum') - sumOf(deliveredLines, 'sum');
  const alcoholSumOf = (all: readonly PlacedLine[]) =>
    sumOf(
      all.filter(({offerId}) => shelves.find(offerId)?.goods.restriction === 'alcohol'),
      'sum',
    );
  const goods = costs.goods - undeliveredSum;
  // The promo code keeps its discount, up to the price of the remaining goods.
  const promo = Math.min(costs.promo ?? 0, goods);
  // The same applies to bonuses, which can only pay whole roubles.
  const {bonuses} = costs;
  const bonusesForGoods = Math.min(bonuses?.goods ?? 0, Math.floor((goods - promo) / 100) * 100);
  const unusedDiscounts = (costs.promo ?? 0) - promo + (bonuses?.goods ?? 0) - bonusesForGoods;
  return {
    items,
    costs: {
      ...costs,
      goods,
      ...(costs.alcohol && {
        alcohol: costs.alcohol - alcoholSumOf(lines) + alcoholSumOf(deliveredLines),
      }),
      discount: costs.discount - sumOf(lines, 'discount') + sumOf(deliveredLines, 'discount'),
      promo,
      ...(bonuses && {bonuses: {...bonuses, goods: bonusesForGoods}}),
      total: costs.total - undeliveredSum + unusedDiscounts,
    },
  };
};
