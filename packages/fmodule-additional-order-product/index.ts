export {ADDITIONAL_ORDER_MODAL_SCREEN_NAME} from '@lmco/smodule-additional-order';
export {ADDITIONAL_STACK_WITH_EXT_BUTTON, additionalOrderProduct, definitionId} from './src/ids';
