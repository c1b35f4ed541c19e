export {ESourcePharmacyPickup, getSourceFromScreen} from '@lmco/smodule-pickup-rules';
export type {PharmacyLossesParams, PickupAlertFlags} from './src/ids';
export {
  MODAL_DRUG_PICKUP_STORE_SELECT,
  MODAL_PHARMACY_LOSSES,
  MODAL_PRESCRIPTION_DRUG_WARNING,
  moduleId,
} from './src/ids';
export {accept, closeModal, EMsgType} from './src/messages';
