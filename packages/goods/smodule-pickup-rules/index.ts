export {createAlcoPickupChecker, createPrescriptionDrugPickupChecker} from './src/checkers';
export type {
  AlcoPickupModel,
  AlcoPickupRequest,
  DrugPickupModel,
  DrugPickupRequest,
} from './src/models';
export {
  createAlcoPickupEffects,
  createAlcoPickupModel,
  createPrescriptionDrugPickupEffects,
  createPrescriptionDrugPickupModel,
  makeAlcoPickupModel,
  makePrescriptionDrugPickupModel,
} from './src/models';
export {createPickupModule} from './src/module';
