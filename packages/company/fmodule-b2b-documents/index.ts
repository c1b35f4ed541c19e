export type {OrderDocumentsHttpSchema} from './src/block/server';
export {MAKE_DOCUMENTS_ORDER_SCREENS} from './src/order/ids';
export type {DocumentRequestResultSchema, DocumentsSettingsResultSchema} from './src/order/server';
export {ORDERED_DOCUMENTS_SCREENS} from './src/ordered/ids';
export type {RequestResultSchema} from './src/ordered/server';
