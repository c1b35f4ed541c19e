import {BaseModule, untrack} from '@lmco/core-runtime';
import {DaasPath} from '../path/daas-path';
import type {Slot} from '../path/path-states';

/** The chosen time slot. Only its id is stored, because its times and price are reloaded regularly. */
export class SlotDetails extends BaseModule {
  static override readonly moduleName = 'daas-slot-details';

  private readonly chosenId = this.createSignal<string | undefined>(undefined);

  readonly slots = this.createMemo((): readonly Slot[] => {
    const state = DaasPath.shared.state.get();
    return 'slots' in state ? state.slots : [];
  });
  /** Without a choice, this is the first slot: as soon as possible. */
  readonly slot = this.createMemo((): Slot | null => {
    const slots = this.slots.get();
    const id = this.chosenId.get();
    return (id === undefined ? slots[0] : slots.find(slot => slot.id === id)) ?? null;
  });
  /** False if the chosen slot isn't available any more. */
  readonly isValid = this.createMemo(() => this.slot.get() !== null || this.slots.get().length === 0);

  readonly selectSlot = ({id}: Pick<Slot, 'id'>): void => this.chosenId.set(id);

  getSlot(): Slot | null {
    return untrack(this.slot);
  }
}
