export type {ChangeText} from './src/order-change';
export {OrderChangeModule} from './src/order-change';
