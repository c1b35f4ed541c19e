export {moduleDefinition} from './module';
export {t} from './texts';
export {RestaurantPausedModal, RestaurantPausedModalDeprecated} from './views/screens';
