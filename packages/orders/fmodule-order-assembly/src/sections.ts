import {EShipmentState} from '@lmco/smodule-current-order';
import type {PrereplacementsState} from '@lmco/smodule-prereplacements';
import {sortByLowQuantity} from '@lmco/utils-orders';
import type {AssemblyItem, ShipmentState} from './server';
import {EAssemblyState} from './server';

export type Row = {
  readonly item: AssemblyItem;
  readonly index: number;
  /** Title above the first row of a group. */
  readonly title?: AssemblyItem['state'] | undefined;
  readonly isLast: boolean;
};

/**
 * Whether pending products are just a list without a title: before the assembly starts, and after a
 * cancellation.
 */
const hasNoPendingTitle = (state: ShipmentState | undefined): boolean =>
  state !== EShipmentState.COLLECTING && state !== undefined;

/**
 * Groups the items by state. Pages are loaded at different times, and items change their state in between.
 */
const group = (items: readonly AssemblyItem[]): readonly AssemblyItem[] => {
  const groups = new Map<AssemblyItem['state'], AssemblyItem[]>();
  for (const item of items) {
    const own = groups.get(item.state);
    if (own) own.push(item);
    else groups.set(item.state, [item]);
  }
  return [...groups.values()].flat();
};

type Choices = PrereplacementsState['prereplacementsData'];

/**
 * Puts the products first that the store may run out of, so that the customer can choose replacements at
 * once.
 */
export const putRiskyFirst = (
  items: readonly AssemblyItem[],
  choices: Choices | undefined,
): readonly AssemblyItem[] => {
  const riskOf = ({product}: AssemblyItem) => ({preReplacement: choices?.get(product.retailerSku)});
  return [...items].sort((one, other) => sortByLowQuantity(riskOf(one), riskOf(other)));
};

/** Returns the rows, with a title for each group. The server sends replaced and missing products first. */
export const getRows = (
  listed: readonly AssemblyItem[],
  state: ShipmentState | undefined,
): readonly Row[] => {
  const items = group(listed);
  return items.map((item, index) => {
    const isFirst = items[index - 1]?.state !== item.state;
    const hasTitle = isFirst && !(item.state === EAssemblyState.PENDING && hasNoPendingTitle(state));
    return {
      item,
      index,
      title: hasTitle ? item.state : undefined,
      isLast: items[index + 1]?.state !== item.state,
    };
  });
};
