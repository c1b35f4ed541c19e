import {BaseModule, untrack} from '@lmco/core-runtime';
import {DaasPath} from '../path/daas-path';
import type {Slot} from '../path/path-states';

/** When the courier comes. What is chosen follows the route, whose times and prices are asked for again and again. */
export class SlotDetails extends BaseModule {
  static override readonly moduleName = 'daas-slot-details';

  private readonly chosenId = this.createSignal<string | undefined>(undefined);

  readonly slots = this.createMemo((): readonly Slot[] => {
    const state = DaasPath.shared.state.get();
    return 'slots' in state ? state.slots : [];
  });
  /** Who hasn't chosen wants it at once. */
  readonly slot = this.createMemo((): Slot | null => {
    const slots = this.slots.get();
    const id = this.chosenId.get();
    return (id === undefined ? slots[0] : slots.find(slot => slot.id === id)) ?? null;
  });
  /** False once the chosen time is gone. */
  readonly isValid = this.createMemo(() => this.slot.get() !== null || this.slots.get().length === 0);

  readonly selectSlot = ({id}: Pick<Slot, 'id'>): void => this.chosenId.set(id);

  getSlot(): Slot | null {
    return untrack(this.slot);
  }
}
