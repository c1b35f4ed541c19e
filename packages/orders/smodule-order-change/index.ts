export type {ChangeText, RequestOptions} from './src/order-change';
export {OrderChangeModule} from './src/order-change';
