export type {Flags} from './src/ids';
export {CHUNK_PRODUCT_FEEDBACK_CAROUSEL_HEIGHT, definitionId, productsFeedback} from './src/ids';
export {msgs} from './src/messages';
export type {State} from './src/state';
