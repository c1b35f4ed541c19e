import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const ORDER_TIPS_SCREEN_NAME = 'ORDER_TIPS_SCREEN';

export type OrderTipsFlags = {
  readonly order: {readonly number: string};
  readonly shipmentNumber: string;
  /** Where the customer came from, as events name it. */
  readonly source: string;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ORDER_TIPS_SCREEN_NAME]: {
      readonly orderNumber: string;
      readonly analyticsSource: string;
      readonly instanceID: string;
      /** Another instance begins with them after a reload. */
      readonly flags: OrderTipsFlags;
    };
  }
}

/** Shows who has worked on a shipment, and whom of them the customer can thank. */
export const orderTips = multiModule<Msg, State, OrderTipsFlags>('fmodule-order-tips');
export const definitionId = orderTips.moduleId;
/** Of the route: the screen opens once, however often it is asked for. */
export const key = 'fmodule-order-tips';
