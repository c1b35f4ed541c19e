export type {OrderRepeatFlags, ShipmentForRepeat} from './src/ids';
export {
  LAST_COMPLETED_SHIPMENT_KEY,
  ORDER_SELECTABLE_REPEAT,
  OrderSelectableRepeat,
  orderRepeat,
} from './src/ids';
