import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const ORDER_TIPS_SCREEN_NAME = 'ORDER_TIPS_SCREEN';

export type OrderTipsFlags = {
  readonly order: {readonly number: string};
  readonly shipmentNumber: string;
  /** Where the customer came from, for analytics. */
  readonly source: string;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ORDER_TIPS_SCREEN_NAME]: {
      readonly orderNumber: string;
      readonly analyticsSource: string;
      readonly instanceID: string;
      /** After a page reload, a new instance starts with these flags. */
      readonly flags: OrderTipsFlags;
    };
  }
}

/** Shows who has worked on a shipment, and which of them the customer can tip. */
export const orderTips = multiModule<Msg, State, OrderTipsFlags>('fmodule-order-tips');
export const definitionId = orderTips.moduleId;
/** Key of the route, so that the screen opens only once. */
export const key = 'fmodule-order-tips';
