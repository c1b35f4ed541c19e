import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {PickupKind} from '@lmco/smodule-products';
import type {Msg, State} from './module';

export const definitionID = 'fmodule-alco-drug-modal';
export const ALCO_OR_DRUG_MODAL_NAME = 'ALCO_OR_DRUG_MODAL_NAME';

export type Flags = {
  /** The kind of products that no courier delivers. The order loses them if the customer chooses delivery. */
  readonly modalType: PickupKind;
  /**
   * Receives a message if the customer continues without these products, and closes the dialog when the order
   * has changed.
   */
  readonly invoker: Invoker<undefined>;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ALCO_OR_DRUG_MODAL_NAME]: {readonly flags: Flags};
  }
}

export const alcoOrDrugModal = multiModule<Msg, State, Flags>(definitionID);
