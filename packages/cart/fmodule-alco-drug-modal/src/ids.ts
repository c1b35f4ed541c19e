import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {PickupKind} from '@lmco/smodule-products';
import type {Msg, State} from './module';

export const definitionID = 'fmodule-alco-drug-modal';
export const ALCO_OR_DRUG_MODAL_NAME = 'ALCO_OR_DRUG_MODAL_NAME';

export type Flags = {
  /** What no courier brings: the order loses it when the customer chooses delivery. */
  readonly modalType: PickupKind;
  /** Hears that the customer goes on without such goods; it closes the dialog when the order has changed. */
  readonly invoker: Invoker<undefined>;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ALCO_OR_DRUG_MODAL_NAME]: {readonly flags: Flags};
  }
}

export const alcoOrDrugModal = multiModule<Msg, State, Flags>(definitionID);
