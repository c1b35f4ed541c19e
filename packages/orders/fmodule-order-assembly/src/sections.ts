import {EShipmentState} from '@lmco/smodule-current-order';
import type {PrereplacementsState} from '@lmco/smodule-prereplacements';
import {sortByLowQuantity} from '@lmco/utils-orders';
import type {AssemblyItem, ShipmentState} from './server';
import {EAssemblyState} from './server';

export type Row = {
  readonly item: AssemblyItem;
  readonly index: number;
  /** Over the first row of a group. */
  readonly title?: AssemblyItem['state'] | undefined;
  readonly isLast: boolean;
};

/** Before somebody begins, and after a cancellation, the goods are just a list. */
const isPlain = (state: ShipmentState | undefined): boolean =>
  state !== EShipmentState.COLLECTING && state !== undefined;

/** Pages come at different times, and between them lines move on: what belongs together stands together. */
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

/** First what the shop may run out of: whoever comes to choose something in its place finds it at once. */
export const putRiskyFirst = (
  items: readonly AssemblyItem[],
  choices: Choices | undefined,
): readonly AssemblyItem[] => {
  const riskOf = ({product}: AssemblyItem) => ({preReplacement: choices?.get(product.retailerSku)});
  return [...items].sort((one, other) => sortByLowQuantity(riskOf(one), riskOf(other)));
};

/** The service tells first what was replaced and what was sold out; each group has its own title. */
export const getRows = (
  listed: readonly AssemblyItem[],
  state: ShipmentState | undefined,
): readonly Row[] => {
  const items = group(listed);
  return items.map((item, index) => {
    const isFirst = items[index - 1]?.state !== item.state;
    const hasTitle = isFirst && !(item.state === EAssemblyState.PENDING && isPlain(state));
    return {
      item,
      index,
      title: hasTitle ? item.state : undefined,
      isLast: items[index + 1]?.state !== item.state,
    };
  });
};
