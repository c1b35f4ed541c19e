import {watchAppState} from '@lmco/core-device';
import {parseJSON, randomUuid} from '@lmco/core-runtime';
import {createKey, deviceStore} from '@lmco/core-storage';
import {whenIdle} from '@lmco/core-utils';

/** What became of a parcel: "later" means that nobody could take it now. */
export type Reception = 'taken' | 'refused' | 'later';
export type Send<Item> = (items: readonly Item[]) => Promise<Reception>;

export type OutboxOptions<Item> = {
  /** The name under which the items are kept on the device; without one they wait in memory. */
  readonly storeAs?: string;
  /** Hears of an item that will never arrive: it was refused, or too many came after it. */
  readonly onLost?: (item: Item) => void;
  readonly maxParcels?: number;
};

type Parcel<Item> = {
  readonly id: string;
  readonly items: Item[];
  /** It is on its way, and what comes now goes into the next one. */
  isSealed: boolean;
  /** It was refused as a whole, so its items go one by one: only some may be to blame. */
  isOpened: boolean;
  willBeStored: boolean;
};

const PARCEL_SIZE = 20;
const MAX_PARCELS = 50;
const WAIT_MS = 4000;
const LONGEST_WAIT_MS = 60_000;

const makeParcel = <Item>(id: string, items: Item[] = []): Parcel<Item> => ({
  id,
  items,
  isSealed: false,
  isOpened: false,
  willBeStored: false,
});

const readList = (text: string | null): readonly unknown[] => {
  const parsed = parseJSON(text ?? '[]');
  return parsed.ok && Array.isArray(parsed.success) ? parsed.success : [];
};

/**
 * Carries items to their receiver in order. They are kept on the device until they have arrived, so an item may come
 * twice, and has an id by which the receiver can tell.
 */
export class Outbox<Item> {
  private parcels: Parcel<Item>[] = [];
  private send: Send<Item> | undefined;
  private isSending = false;
  private failures = 0;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private storing: Promise<void> = Promise.resolve();
  private rest: Promise<void> | undefined;

  constructor(private readonly options: OutboxOptions<Item> = {}) {}

  add(item: Item): void {
    let parcel = this.parcels.at(-1);
    if (!parcel || parcel.isSealed || parcel.items.length >= PARCEL_SIZE) {
      parcel = makeParcel<Item>(randomUuid());
      this.parcels.push(parcel);
      this.listParcel(parcel.id);
      this.keepBounds();
    }
    parcel.items.push(item);
    this.store(parcel);
    this.sendIn(WAIT_MS);
  }

  /** From now on items leave, those first that an earlier run of the app left behind. */
  async open(send: Send<Item>): Promise<void> {
    const isOpen = this.send !== undefined;
    this.send = send;
    if (isOpen) return;
    this.isSending = true;
    // A store that can't be read has nothing left behind.
    await this.restore().catch(() => {});
    this.isSending = false;
    // The app may not come back from the background, and on its return the network may be another.
    watchAppState(() => void this.flush());
    if (this.parcels.length > 0) this.sendIn(WAIT_MS);
  }

  /** Sends now what waits. */
  async flush(): Promise<void> {
    if (this.isSending || !this.send) return;
    this.stopTimer();
    this.isSending = true;
    for (let parcel = this.parcels[0]; parcel; parcel = this.parcels[0]) {
      if (!(await this.deliver(parcel, this.send))) break;
    }
    this.isSending = false;
    if (this.parcels.length > 0) this.sendIn(Math.min(WAIT_MS * 2 ** this.failures, LONGEST_WAIT_MS));
  }

  /** Resolves once the device has what was added. */
  whenStored(): Promise<void> {
    return this.storing;
  }

  private async deliver(parcel: Parcel<Item>, send: Send<Item>): Promise<boolean> {
    parcel.isSealed = true;
    const items = parcel.isOpened ? parcel.items.slice(0, 1) : [...parcel.items];
    const reception = await send(items).catch((): Reception => 'later');
    if (reception === 'later') {
      this.failures += 1;
      return false;
    }
    this.failures = 0;
    if (reception === 'refused') {
      if (items.length > 1) {
        parcel.isOpened = true;
        return true;
      }
      this.lose(items);
    }
    parcel.items.splice(0, items.length);
    if (parcel.items.length > 0) this.store(parcel);
    else this.remove(parcel);
    return true;
  }

  private sendIn(waitMs: number): void {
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

  private lose(items: readonly Item[]): void {
    for (const item of items) this.options.onLost?.(item);
  }

  /** The oldest go first, but for the parcel that is on its way. */
  private keepBounds(): void {
    while (this.parcels.length > (this.options.maxParcels ?? MAX_PARCELS)) {
      const oldest = this.parcels[this.isSending ? 1 : 0]!;
      this.remove(oldest);
      this.lose(oldest.items);
    }
  }

  private remove(parcel: Parcel<Item>): void {
    this.parcels = this.parcels.filter(other => other !== parcel);
    this.inTurn(async name => {
      await deviceStore.removeItem(createKey(name, parcel.id));
      await this.changeList(name, ids => ids.filter(id => id !== parcel.id));
    });
  }

  // On the device each parcel has an entry of its own, and one more lists them: an item costs a small write, however
  // many wait. Other tabs of a browser have their parcels in the same list.

  private inTurn(work: (name: string) => Promise<void>): void {
    const {storeAs} = this.options;
    if (storeAs === undefined) return;
    // Items are added in the middle of a press, which must not wait for the device.
    this.rest ??= whenIdle().then(() => {
      this.rest = undefined;
    });
    // A store that is full or switched off costs the items only if the app ends before they have left.
    this.storing = Promise.all([this.storing, this.rest])
      .then(() => work(storeAs))
      .catch(() => {});
  }

  private async changeList(name: string, change: (ids: readonly unknown[]) => readonly unknown[]) {
    const key = createKey(name);
    await deviceStore.setItem(key, JSON.stringify(change(readList(await deviceStore.getItem(key)))));
  }

  private listParcel(id: string): void {
    this.inTurn(name => this.changeList(name, ids => [...ids, id]));
  }

  private store(parcel: Parcel<Item>): void {
    if (parcel.willBeStored) return;
    parcel.willBeStored = true;
    this.inTurn(async name => {
      parcel.willBeStored = false;
      if (this.parcels.includes(parcel))
        await deviceStore.setItem(createKey(name, parcel.id), JSON.stringify(parcel.items));
    });
  }

  /** Who opens the outbox waits for this, as the app's start does: it takes no turn. */
  private async restore(): Promise<void> {
    const {storeAs: name} = this.options;
    if (name === undefined) return;
    const listed = readList(await deviceStore.getItem(createKey(name)));
    const own = new Set<unknown>(this.parcels.map(({id}) => id));
    const left: Parcel<Item>[] = [];
    for (const id of listed) {
      if (typeof id !== 'string' || own.has(id)) continue;
      const items = readList(await deviceStore.getItem(createKey(name, id))) as Item[];
      const parcel = makeParcel(id, items);
      if (items.length > 0) left.push(parcel);
      else this.remove(parcel);
    }
    this.parcels = [...left, ...this.parcels];
    this.keepBounds();
  }
}
