export type {Asking, ChangeText} from './src/order-change';
export {OrderChangeModule} from './src/order-change';
