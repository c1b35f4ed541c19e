import type {
  ADDITIONAL_ORDER_MODAL_SCREEN_NAME,
  ADDITIONAL_STACK,
  MODAL_ORDER_ADD_ERROR_MERGE_CARD,
  MODAL_ORDER_ADD_SUCCESS_MERGE_CARD,
} from './ids';
import type {AdditionalStackParams, AddToOrderParams} from './item';

// The navigation needs the ids itself, by way of analytics: what it is told of them stands apart.
declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADDITIONAL_STACK]: AdditionalStackParams;
    readonly [ADDITIONAL_ORDER_MODAL_SCREEN_NAME]: AddToOrderParams;
    readonly [MODAL_ORDER_ADD_ERROR_MERGE_CARD]: {readonly instanceID: string};
    readonly [MODAL_ORDER_ADD_SUCCESS_MERGE_CARD]: {readonly instanceID: string};
  }
}
