import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const additionalOrder = lateModule<Msg, State>('additional-order', 'smodule');
export const {moduleId: definitionId, uniqId, id: instanceModuleId} = additionalOrder;

/** Storage key of the products that are being added to an order. */
export const PENDING_PRODUCTS_KEY = 'additional-order/asked';

/** The store of a placed order, above all other screens. */
export const ADDITIONAL_STACK = 'AdditionalStack';
export const stackKeyOf = (shipmentNumber: string): string => `${ADDITIONAL_STACK}-${shipmentNumber}`;
/** The bottom sheet that asks whether to add a product to the order, and shows the result. */
export const ADDITIONAL_ORDER_MODAL_SCREEN_NAME = 'ADDITIONAL_ORDER_MODAL_SCREEN_NAME';
export const MODAL_ORDER_ADD_ERROR_MERGE_CARD = 'ModalOrderAddErrorMergeCard';
export const MODAL_ORDER_ADD_SUCCESS_MERGE_CARD = 'ModalOrderAddSuccessMergeCard';
