export {makeSpawnRestaurantsAvailabilityModule, publicRestaurantsAvailabilityApi} from './src/api';
export {restaurantsAvailabilityInstanceModuleId, restaurantsAvailabilityModuleId} from './src/ids';
export type {AvailabilityAnswer} from './src/messages';
