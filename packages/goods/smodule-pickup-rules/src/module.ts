import {models} from '@lmco/core-runtime';
import type {CoreModule} from '@lmco/smodule-core-module';
import {
  createAlcoPickupEffects,
  createAlcoPickupModel,
  createPrescriptionDrugPickupEffects,
  createPrescriptionDrugPickupModel,
} from './models';

type Core = {
  readonly coreModule: {readonly Services: Pick<CoreModule['Services'], 'navigationService'>};
};

/** What the products operations module asks for a shop or a pharmacy with. Its questions register their screens. */
export const createPickupModule = ({coreModule}: Core) => {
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
