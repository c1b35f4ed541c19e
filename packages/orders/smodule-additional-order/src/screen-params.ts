import type {
  ADDITIONAL_ORDER_MODAL_SCREEN_NAME,
  ADDITIONAL_STACK,
  MODAL_ORDER_ADD_ERROR_MERGE_CARD,
  MODAL_ORDER_ADD_SUCCESS_MERGE_CARD,
} from './ids';
import type {AdditionalStackParams, AddToOrderParams} from './item';

// The navigation package imports the IDs by way of analytics, so the screen parameters are declared in this
// separate file.
declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADDITIONAL_STACK]: AdditionalStackParams;
    readonly [ADDITIONAL_ORDER_MODAL_SCREEN_NAME]: AddToOrderParams;
    readonly [MODAL_ORDER_ADD_ERROR_MERGE_CARD]: {readonly instanceID: string};
    readonly [MODAL_ORDER_ADD_SUCCESS_MERGE_CARD]: {readonly instanceID: string};
  }
}
