export {api as recsBeforeCheckoutApi} from './src/api';
export {instanceId, MIN_LOADED_RECS_TO_SHOW, moduleId, recsBeforeCheckout} from './src/ids';
export type {OfferAnswer} from './src/messages';
