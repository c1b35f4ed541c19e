import {watchAppState} from '@lmco/core-device';
import {parseJSON, randomUuid} from '@lmco/core-runtime';
import {createKey, deviceStore} from '@lmco/core-storage';
import {whenIdle} from '@lmco/core-utils';

/** The result of sending items: "later" means that they couldn't be delivered now. */
export type DeliveryResult = 'taken' | 'refused' | 'later';
export type Send<Item> = (items: readonly Item[]) => Promise<DeliveryResult>;

export type OutboxOptions<Item> = {
  /** Storage key for the items. Without it they are kept in memory only. */
  readonly storageKey?: string;
  /**
   * Called for an item that will never be delivered: it was refused, or dropped because the outbox was full.
   */
  readonly onLost?: (item: Item) => void;
  readonly maxParcels?: number;
};

type Parcel<Item> = {
  readonly id: string;
  readonly items: Item[];
  /** Whether the parcel is being sent, so that new items go into the next one. */
  isBeingSent: boolean;
  /**
   * Whether the parcel was refused as a whole. Its items are then sent one by one, because only some may be
   * invalid.
   */
  sendsItemsOneByOne: boolean;
  willBeStored: boolean;
};

const MAX_ITEMS_PER_PARCEL = 20;
const MAX_PARCELS = 50;
const SEND_DELAY_MS = 4000;
const MAX_RETRY_DELAY_MS = 60_000;

const makeParcel = <Item>(id: string, items: Item[] = []): Parcel<Item> => ({
  id,
  items,
  isBeingSent: false,
  sendsItemsOneByOne: false,
  willBeStored: false,
});

const parseList = (text: string | null): readonly unknown[] => {
  const parsed = parseJSON(text ?? '[]');
  return parsed.ok && Array.isArray(parsed.success) ? parsed.success : [];
};

/**
 * Delivers items to a server in order. They are stored on the device until they have been delivered, so an
 * item may be sent twice. Give each item an id by which the server can recognise duplicates.
 */
export class Outbox<Item> {
  private parcels: Parcel<Item>[] = [];
  private send: Send<Item> | undefined;
  private isSending = false;
  private failures = 0;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private pendingWrites: Promise<void> = Promise.resolve();
  private rest: Promise<void> | undefined;

  constructor(private readonly options: OutboxOptions<Item> = {}) {}

  add(item: Item): void {
    let parcel = this.parcels.at(-1);
    if (!parcel || parcel.isBeingSent || parcel.items.length >= MAX_ITEMS_PER_PARCEL) {
      parcel = makeParcel<Item>(randomUuid());
      this.parcels.push(parcel);
      this.addToParcelList(parcel.id);
      this.dropOldestParcels();
    }
    parcel.items.push(item);
    this.store(parcel);
    this.scheduleSending(SEND_DELAY_MS);
  }

  /** Starts sending. Items left from an earlier run of the app go first. */
  async open(send: Send<Item>): Promise<void> {
    const isOpen = this.send !== undefined;
    this.send = send;
    if (isOpen) return;
    this.isSending = true;
    // If the storage can't be read, there is nothing to restore.
    await this.restore().catch(() => {});
    this.isSending = false;
    // Send on every switch to or from the background: the app may not come back, and after its return the
    // network may be different.
    watchAppState(() => void this.flush());
    if (this.parcels.length > 0) this.scheduleSending(SEND_DELAY_MS);
  }

  /** Sends all waiting items now. */
  async flush(): Promise<void> {
    if (this.isSending || !this.send) return;
    this.stopTimer();
    this.isSending = true;
    for (let parcel = this.parcels[0]; parcel; parcel = this.parcels[0]) {
      if (!(await this.sendParcel(parcel, this.send))) break;
    }
    this.isSending = false;
    if (this.parcels.length > 0)
      this.scheduleSending(Math.min(SEND_DELAY_MS * 2 ** this.failures, MAX_RETRY_DELAY_MS));
  }

  /** Resolves when all added items are stored on the device. */
  waitUntilStored(): Promise<void> {
    return this.pendingWrites;
  }

  private async sendParcel(parcel: Parcel<Item>, send: Send<Item>): Promise<boolean> {
    parcel.isBeingSent = true;
    const items = parcel.sendsItemsOneByOne ? parcel.items.slice(0, 1) : [...parcel.items];
    const result = await send(items).catch((): DeliveryResult => 'later');
    if (result === 'later') {
      this.failures += 1;
      return false;
    }
    this.failures = 0;
    if (result === 'refused') {
      if (items.length > 1) {
        parcel.sendsItemsOneByOne = true;
        return true;
      }
      this.reportLostItems(items);
    }
    parcel.items.splice(0, items.length);
    if (parcel.items.length > 0) this.store(parcel);
    else this.remove(parcel);
    return true;
  }

  private scheduleSending(waitMs: number): void {
    if (!this.send || this.isSending || this.timer !== undefined) return;
    this.timer = setTimeout(() => {
      this.timer = undefined;
      void whenIdle().then(() => this.flush());
    }, waitMs);
  }

  private stopTimer(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  private reportLostItems(items: readonly Item[]): void {
    for (const item of items) this.options.onLost?.(item);
  }

  /** Drops the oldest parcels, except the one that is being sent. */
  private dropOldestParcels(): void {
    while (this.parcels.length > (this.options.maxParcels ?? MAX_PARCELS)) {
      const oldest = this.parcels[this.isSending ? 1 : 0]!;
      this.remove(oldest);
      this.reportLostItems(oldest.items);
    }
  }

  private remove(parcel: Parcel<Item>): void {
    this.parcels = this.parcels.filter(other => other !== parcel);
    this.queueStorageWork(async name => {
      await deviceStore.removeItem(createKey(name, parcel.id));
      await this.updateParcelList(name, ids => ids.filter(id => id !== parcel.id));
    });
  }

  // Each parcel has its own storage entry, and one more entry lists them all. So adding an item is a small
  // write, however many are waiting. Other browser tabs keep their parcels in the same list.

  private queueStorageWork(work: (name: string) => Promise<void>): void {
    const {storageKey} = this.options;
    if (storageKey === undefined) return;
    // Items are often added during a press, which must not wait for the storage.
    this.rest ??= whenIdle().then(() => {
      this.rest = undefined;
    });
    // If the storage is full or disabled, items are lost only if the app closes before they are sent.
    this.pendingWrites = Promise.all([this.pendingWrites, this.rest])
      .then(() => work(storageKey))
      .catch(() => {});
  }

  private async updateParcelList(name: string, change: (ids: readonly unknown[]) => readonly unknown[]) {
    const key = createKey(name);
    await deviceStore.setItem(key, JSON.stringify(change(parseList(await deviceStore.getItem(key)))));
  }

  private addToParcelList(id: string): void {
    this.queueStorageWork(name => this.updateParcelList(name, ids => [...ids, id]));
  }

  private store(parcel: Parcel<Item>): void {
    if (parcel.willBeStored) return;
    parcel.willBeStored = true;
    this.queueStorageWork(async name => {
      parcel.willBeStored = false;
      if (this.parcels.includes(parcel))
        await deviceStore.setItem(createKey(name, parcel.id), JSON.stringify(parcel.items));
    });
  }

  /** Doesn't wait in the queue of writes, because the app's start waits for it. */
  private async restore(): Promise<void> {
    const {storageKey: name} = this.options;
    if (name === undefined) return;
    const storedIds = parseList(await deviceStore.getItem(createKey(name)));
    const own = new Set<unknown>(this.parcels.map(({id}) => id));
    const left: Parcel<Item>[] = [];
    for (const id of storedIds) {
      if (typeof id !== 'string' || own.has(id)) continue;
      const items = parseList(await deviceStore.getItem(createKey(name, id))) as Item[];
      const parcel = makeParcel(id, items);
      if (items.length > 0) left.push(parcel);
      else this.remove(parcel);
    }
    this.parcels = [...left, ...this.parcels];
    this.dropOldestParcels();
  }
}
