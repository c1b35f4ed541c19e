import type {ProductPlace} from '@lmco/cart-service';
import {createReaction, disposeReaction, stateProvider, untrack} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import {createCompositeId} from './composite-id';
import {currentOrder} from './ids';
import {msgs} from './messages';
import {convertOptionsToSelectedOptions} from './selected-options';
import type {Entities, LocalLineItem, SelectedOptions} from './state';

// The goods of the order, as the customer has them on the screen. A view's selector that reads runs again with news.

const readEntities = (): Entities | undefined => currentOrder.read(stateProvider)?.data.entities;

const keyOf = ({storeId, retailerSku}: ProductPlace): string => `${storeId} ${retailerSku}`;

export type ChangedLine = {readonly storeId: string; readonly retailerSku: string};

const toPlace = (key: string): ChangedLine => {
  const [storeId = '', ...retailerSku] = key.split(' ');
  return {storeId, retailerSku: retailerSku.join(' ')};
};

const NOTHING: ReadonlyMap<string, number> = new Map();

/** Every card reads with every change, so the lines are gone through once for all of them. */
const tables = new WeakMap<Entities['lineItems'], ReadonlyMap<string, number>>();

const getTable = (lineItems: Entities['lineItems']): ReadonlyMap<string, number> => {
  const known = tables.get(lineItems);
  if (known) return known;
  const table = new Map<string, number>();
  for (const line of lineItems.values()) table.set(keyOf(line), (table.get(keyOf(line)) ?? 0) + line.packs);
  tables.set(lineItems, table);
  return table;
};

type Line = LocalLineItem & {readonly options: SelectedOptions};

const listLines = (): readonly Line[] => {
  const entities = readEntities();
  return [...(entities?.lineItems ?? [])].map(([id, line]) => ({
    ...line,
    options: entities?.options.get(id) ?? [],
  }));
};

const withOptions = (product: Product, options: SelectedOptions): Product => ({
  ...product,
  options: options.map(({id, title, items}) => ({
    id,
    title,
    minItems: null,
    maxItems: null,
    items: items.map(item => ({...item, selected: true})),
  })),
});

export const orderLines = {
  /** With all options together. */
  getPacks: (place: ProductPlace): number => {
    const lineItems = readEntities()?.lineItems;
    return (lineItems && getTable(lineItems).get(keyOf(place))) ?? 0;
  },

  /** The packs with exactly the product's options. */
  getLinePacks: (product: Product): number => {
    const wanted = createCompositeId(product.id, convertOptionsToSelectedOptions(product.options));
    return listLines().find(line => createCompositeId(line.productId, line.options) === wanted)?.packs ?? 0;
  },

  /** The line that plus and minus are about: the product's own, or else the last one with other options. */
  findLine: (product: Product): {readonly product: Product; readonly packs: number} => {
    const exact = orderLines.getLinePacks(product);
    const other =
      exact > 0 ? undefined : listLines().findLast(line => keyOf(line) === keyOf(product) && line.packs > 0);
    return other
      ? {product: withOptions(product, other.options), packs: other.packs}
      : {product, packs: exact};
  },

  /** Tells of every product whose packs change on the screen. Gives the end of that. */
  watch: (tell: (changed: readonly ChangedLine[]) => void): (() => void) => {
    let known = readEntities()?.lineItems;
    const reaction = createReaction(() => {
      const lineItems = readEntities()?.lineItems;
      const before = known ? getTable(known) : NOTHING;
      const after = lineItems ? getTable(lineItems) : NOTHING;
      known = lineItems;
      const changed = [...new Set([...before.keys(), ...after.keys()])]
        .filter(key => (before.get(key) ?? 0) !== (after.get(key) ?? 0))
        .map(toPlace);
      if (changed.length > 0) untrack(() => tell(changed));
    });
    return () => disposeReaction(reaction);
  },

  /** As many packs as given: at once on the screen, and in a moment at the service. */
  setPacks: (
    product: Product,
    packs: number,
    /** What analytics say of the place where the product was pressed. */
    place: {readonly source?: string | undefined; readonly sourceType?: string | undefined} = {},
  ): void => currentOrder.dispatch(msgs.UPDATE_LINE_ITEM({product, packs, ...place})),
};
