export {publicNewCardCreationApi} from './src/api';
export {definitionId, NEW_CARD_CREATION_SCREEN} from './src/ids';
export {makeCreateCardMsg} from './src/messages';
export type {CreateCardHttpResponseSchema} from './src/server';
