import {models} from '@lmco/core-runtime';
import type {CoreModule} from '@lmco/smodule-core-module';
import {
  createAlcoPickupEffects,
  createAlcoPickupModel,
  createPrescriptionDrugPickupEffects,
  createPrescriptionDrugPickupModel,
} from './models';

type Dependencies = {
  readonly coreModule: {readonly Services: Pick<CoreModule['Services'], 'navigationService'>};
};

/**
 * The models with which the products operations module asks for a store or a pharmacy. The modules of these
 * dialogs register the screens.
 */
export const createPickupModule = ({coreModule}: Dependencies) => {
  const {navigationService} = coreModule.Services;
  return {
    Services: {},
    Screens: {},
    Models: models({
      AlcoPickup: createAlcoPickupModel(createAlcoPickupEffects(navigationService)),
      PrescriptionDrugPickup: createPrescriptionDrugPickupModel(
        createPrescriptionDrugPickupEffects(navigationService),
      ),
    }),
  };
};
