import type {AnswerType} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {ChosenPickupStore} from '@lmco/fmodule-modal-pickup-store-select';
import type {ESourcePharmacyPickup} from '@lmco/smodule-pickup-rules';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {State} from './state';

/** Other features open the alert by this name. */
export const MODAL_DRUG_PICKUP_STORE_SELECT = 'MODAL_DRUG_PICKUP_STORE_SELECT';
export const MODAL_PRESCRIPTION_DRUG_WARNING = 'MODAL_PRESCRIPTION_DRUG_WARNING';
export const MODAL_PHARMACY_LOSSES = 'MODAL_PHARMACY_LOSSES';

export type PickupAlertFlags = {
  readonly analyticsParams: {readonly sourcePickup: ESourcePharmacyPickup};
  /** The drug that can't be delivered. It is added when the customer has chosen a pharmacy. */
  readonly productToAdd?: Product | undefined;
  readonly adsCollectionAnalyticsParams?: Readonly<Record<string, unknown>> | undefined;
  // Passed on to the choice of the pharmacy.
  readonly resultMsg?: AnswerType<ChosenPickupStore> | undefined;
  readonly targetModuleId?: string | undefined;
  readonly skipAddProduct?: boolean | undefined;
};

export type PharmacyLossesParams = {
  /** The products that would stay at the previous pharmacy. */
  readonly products: readonly Pick<Product, 'name'>[];
  /** Only the first answer counts. */
  readonly onAnswer: (isAgreed: boolean) => void;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MODAL_DRUG_PICKUP_STORE_SELECT]: {readonly flags: PickupAlertFlags};
    /** The code that opens the question also closes it when the customer has agreed. */
    readonly [MODAL_PRESCRIPTION_DRUG_WARNING]: {readonly onAcceptHandler: () => void};
    readonly [MODAL_PHARMACY_LOSSES]: PharmacyLossesParams;
  }
}

export const recipeDrugModal = multiModule<Msg, State, PickupAlertFlags>('fmodule-recipe-drug-modal');
export const moduleId = recipeDrugModal.moduleId;
