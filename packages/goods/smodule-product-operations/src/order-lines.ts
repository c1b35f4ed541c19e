import type {Env} from '@lmco/core-runtime';
import type {CurrentOrderState, LocalLineItem} from '@lmco/smodule-current-order';
import {createCompositeId, getCurrentOrderStateFromEnv} from '@lmco/smodule-current-order';

// The products of the current order, for lists that read them while the cart service is turned off.

type LineItems = ReadonlyMap<unknown, LocalLineItem> | readonly LocalLineItem[];
type LinesByProduct = ReadonlyMap<number, LocalLineItem>;

const listLines = (from: LineItems | CurrentOrderState): readonly LocalLineItem[] => [
  ...('data' in from ? from.data.entities.lineItems : from).values(),
];

/** By product id. Lines of the same product with different options are added up. */
export const createLineItemsByProductId = (
  from: LineItems | CurrentOrderState | null | undefined,
): LinesByProduct => {
  const lines = new Map<number, LocalLineItem>();
  for (const line of from ? listLines(from) : []) {
    const known = lines.get(line.productId);
    const {packs = 0, quantity = 0, total = 0} = known ?? {};
    lines.set(line.productId, {
      ...line,
      packs: packs + line.packs,
      quantity: quantity + line.quantity,
      total: total + line.total,
    });
  }
  return lines;
};

export const createLineItemByProductId = (line: LocalLineItem): LinesByProduct =>
  createLineItemsByProductId([line]);

/** How many packs of exactly this variant there are. */
export const getCurrentOrderEntityByOptions = (
  env: Pick<Env, 'state'>,
  {id, options}: {readonly id: string | number; readonly options?: Parameters<typeof createCompositeId>[1]},
): {readonly count: number} => {
  const entities = getCurrentOrderStateFromEnv(env)?.data.entities;
  const wanted = createCompositeId(id, options);
  const found = [...(entities?.lineItems ?? [])].find(
    ([entityID, {productId}]) => createCompositeId(productId, entities?.options.get(entityID)) === wanted,
  );
  return {count: found?.[1].packs ?? 0};
};
