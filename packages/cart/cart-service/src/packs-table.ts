import type {BaseModule, Signal} from '@lmco/core-runtime';
import type {ItemMap, LocalCartItem} from './items';

const countPacks = (items: readonly LocalCartItem[] = []): number =>
  items.reduce((sum, {packs}) => sum + packs, 0);

/**
 * The packs of each product on the screen, each in its own signal. So a change re-renders only the cards of
 * that product, among thousands.
 */
export class PacksTable {
  private readonly shown = new Map<string, Map<string, Signal<number>>>();
  private items: ItemMap<LocalCartItem> = new Map();

  constructor(private readonly owner: Pick<BaseModule, 'createSignal'>) {}

  /** Returns the packs of a product with any options. */
  read(storeId: string, retailerSku: string): number {
    const storePacks = this.shown.get(storeId) ?? new Map<string, Signal<number>>();
    this.shown.set(storeId, storePacks);
    let packs = storePacks.get(retailerSku);
    if (!packs) {
      packs = this.owner.createSignal(countPacks(this.items.get(storeId)?.get(retailerSku)));
      storePacks.set(retailerSku, packs);
    }
    return packs.get();
  }

  applyItems(items: ItemMap<LocalCartItem>): void {
    const before = this.items;
    this.items = items;
    for (const [storeId, storePacks] of this.shown) {
      const [old, now] = [before.get(storeId), items.get(storeId)];
      if (old === now) continue;
      for (const [sku, packs] of storePacks)
        if (old?.get(sku) !== now?.get(sku)) packs.set(countPacks(now?.get(sku)));
    }
  }
}
