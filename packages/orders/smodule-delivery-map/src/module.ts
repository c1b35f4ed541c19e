import type {CoreModule} from '@lmco/smodule-core-module';
import {createDGisDeliveryMapEffects, createDGisDeliveryMapModelFactory} from './model';
import {createDGisDeliveryMapHandler, createDGisDeliveryMapRepository} from './repository';

type Core = {
  readonly coreModule: {readonly Services: Pick<CoreModule['Services'], 'apiClient' | 'errorHandlerService'>};
};

export const createDGisDeliveryMapModule = ({coreModule}: Core) => {
  const {apiClient, errorHandlerService} = coreModule.Services;
  const repository = createDGisDeliveryMapRepository(createDGisDeliveryMapHandler(apiClient));
  const effects = createDGisDeliveryMapEffects(repository, errorHandlerService.handleError);
  return {Models: {DGisDeliveryMap: createDGisDeliveryMapModelFactory(effects)}, Services: {}, Screens: {}};
};
