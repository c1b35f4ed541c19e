import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Msg, State} from './module';

export const definitionID = 'fmodule-alco-drug-modal';
export const ALCO_OR_DRUG_MODAL_NAME = 'ALCO_OR_DRUG_MODAL_NAME';

/** What no courier brings: the order loses it when the customer chooses delivery. */
export type ModalType = 'alco' | 'drug';

export type Flags = {
  readonly modalType: ModalType;
  /** Hears that the customer goes on without such goods; it closes the dialog when the order has changed. */
  readonly invoker: Invoker<undefined>;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ALCO_OR_DRUG_MODAL_NAME]: {readonly flags: Flags};
  }
}

export const alcoOrDrugModal = multiModule<Msg, State, Flags>(definitionID);
