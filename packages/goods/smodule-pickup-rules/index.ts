export {createAlcoPickupChecker, createPrescriptionDrugPickupChecker} from './src/checkers';
export {
  createAlcoPickupEffects,
  createAlcoPickupModel,
  createPrescriptionDrugPickupEffects,
  createPrescriptionDrugPickupModel,
  makeAlcoPickupModel,
  makePrescriptionDrugPickupModel,
} from './src/models';
export {createPickupModule} from './src/module';
export {ESourcePharmacyPickup, getSourceFromScreen} from './src/sources';
