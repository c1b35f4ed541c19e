import {multiModule} from '@lmco/core-runtime';
import type {AddToOrderParams} from '@lmco/smodule-additional-order';
import type {Msg} from './messages';
import type {State} from './state';

/** The catalogue for the store of an order, with an exit button below it. */
export const ADDITIONAL_STACK_WITH_EXT_BUTTON = 'AdditionalStackWithExtButton';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADDITIONAL_STACK_WITH_EXT_BUTTON]: ScreenTable['AdditionalStack'];
  }
}

/** One instance for each product that the customer is about to add to an order. */
export const additionalOrderProduct = multiModule<Msg, State, AddToOrderParams>(
  'fmodule-additional-order-product',
);
export const {moduleId: definitionId} = additionalOrderProduct;
