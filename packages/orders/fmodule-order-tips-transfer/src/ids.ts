import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Achievement, ShippingPartner} from '@lmco/fmodule-order-tips';
import type {InnerScreen} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const EOrderTipsTransferScreens = {
  ORDER_TIPS_TRANSFER_STACK: 'ORDER_TIPS_TRANSFER_STACK',
  ORDER_TIPS_TRANSFER_SCREEN: 'ORDER_TIPS_TRANSFER_SCREEN',
  ORDER_TIPS_TRANSFER_ERROR_SCREEN: 'ORDER_TIPS_TRANSFER_ERROR_SCREEN',
  ORDER_TIPS_TRANSFER_STATUS_SCREEN: 'ORDER_TIPS_TRANSFER_STATUS_SCREEN',
  ORDER_TIPS_TRANSFER_OTHER_AMOUNT_MODAL: 'ORDER_TIPS_TRANSFER_OTHER_AMOUNT_MODAL',
  ORDER_TIPS_TORVEN_ACHIEVEMENT_MODAL: 'ORDER_TIPS_TORVEN_ACHIEVEMENT_MODAL',
  ORDER_TIPS_TORVEN_PAYMENT_TOOLS_MODAL: 'ORDER_TIPS_TORVEN_PAYMENT_TOOLS_MODAL',
  ORDER_TIPS_TORVEN_CUSTOM_AMOUNT_MODAL: 'ORDER_TIPS_TORVEN_CUSTOM_AMOUNT_MODAL',
} as const;
export const ORDER_TIPS_TRANSFER_STACK_NAME = EOrderTipsTransferScreens.ORDER_TIPS_TRANSFER_STACK;
/** The bank's page where the customer confirms a payment with a code. */
export const TIPS_CONFIRMATION_SCREEN = 'ORDER_TIPS_CONFIRMATION_SCREEN';

export type TipsTransferFlags = {
  readonly orderNumber: string;
  readonly shipmentNumber: string;
  /** The people as far as they are known, so that a photo is shown at once. */
  readonly shippingPartners: readonly ShippingPartner[];
  /** The person who is shown first, or "" for the first one in the list. */
  readonly preselectedShippingPartnerUuid: string;
  readonly source: string;
  /** Notified of each tip that has arrived. */
  readonly onSent?: Invoker<undefined> | undefined;
};

type InstanceParams = {readonly instanceID: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly ORDER_TIPS_TRANSFER_STACK: Partial<InstanceParams> &
      InnerScreen & {readonly flags: TipsTransferFlags};
    readonly ORDER_TIPS_TRANSFER_SCREEN: InstanceParams;
    readonly ORDER_TIPS_TRANSFER_ERROR_SCREEN: InstanceParams;
    readonly ORDER_TIPS_TRANSFER_STATUS_SCREEN: InstanceParams;
    readonly ORDER_TIPS_TRANSFER_OTHER_AMOUNT_MODAL: InstanceParams;
    readonly ORDER_TIPS_TORVEN_ACHIEVEMENT_MODAL: InstanceParams & {
      /** Missing if the sheet is about the partner's birthday. */
      readonly achievement?: Achievement;
    };
    readonly ORDER_TIPS_TORVEN_PAYMENT_TOOLS_MODAL: InstanceParams;
    readonly ORDER_TIPS_TORVEN_CUSTOM_AMOUNT_MODAL: InstanceParams;
    readonly [TIPS_CONFIRMATION_SCREEN]: InstanceParams;
  }
}

/** Sends a tip to one of the people who have worked on a shipment. */
export const tipsTransfer = multiModule<Msg, State, TipsTransferFlags>('fmodule-order-tips-transfer');
export const orderTipsTransferDefinitionId = tipsTransfer.moduleId;
/** Key of the route, so that the stack opens only once. */
export const STACK_KEY = 'fmodule-order-tips-transfer';
