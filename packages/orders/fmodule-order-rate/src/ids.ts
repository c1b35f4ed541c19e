import {lateModule, multiModule} from '@lmco/core-runtime';
import type {CombinedMsg} from './combined/messages';
import type {CombinedState} from './combined/state';
import type {Flags} from './steps/flags';
import type {Msg} from './steps/messages';
import type {State} from './steps/state';

/** Rates a whole shipment on one screen, and knows which shipments are liked. */
export const combinedOrderRate = lateModule<CombinedMsg, CombinedState>('combined-order-rate', 'smodule');
export const combinedOrderRateInstId = combinedOrderRate.id;

/** Rates a shipment step by step. Each rating has its own instance. */
export const orderRate = multiModule<Msg, State, Flags>('fmodule-order-rate');
export const definitionId = orderRate.moduleId;

export const ASSEMBLY_RATING_SCREEN = 'ASSEMBLY_RATING_SCREEN';
export const SHIPPING_RATING_SCREEN = 'SHIPPING_RATING_SCREEN';
export const COMMENT_RATING_SCREEN = 'COMMENT_RATING_SCREEN';
export const FINAL_RATING_SCREEN = 'FINAL_RATING_SCREEN';
export const COMBINED_ORDER_RATE_SCREEN = 'COMBINED_ORDER_RATE_SCREEN';

type InstanceParams = {readonly instanceID: string};
export type RatedShipment = {
  readonly orderNumber: string;
  readonly shipmentNumber: string;
  /** The app was opened by a link to this screen, and the link hasn't been handled yet. */
  readonly isAwaited?: boolean;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ASSEMBLY_RATING_SCREEN]: InstanceParams;
    readonly [SHIPPING_RATING_SCREEN]: InstanceParams;
    readonly [COMMENT_RATING_SCREEN]: InstanceParams;
    readonly [FINAL_RATING_SCREEN]: InstanceParams;
    readonly [COMBINED_ORDER_RATE_SCREEN]: RatedShipment;
  }
}

/** These screens close together when a rating ends. */
export const OrderRateScreens: readonly string[] = [
  ASSEMBLY_RATING_SCREEN,
  SHIPPING_RATING_SCREEN,
  COMMENT_RATING_SCREEN,
  FINAL_RATING_SCREEN,
  COMBINED_ORDER_RATE_SCREEN,
];

/** Storage key of a rating that isn't sent yet. */
export const RATING_DRAFT_KEY = 'order-rate/draft';

/** The score that a like gives to the assembly and to the delivery. */
export const LIKE_SCORE = 5;
