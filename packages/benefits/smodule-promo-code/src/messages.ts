import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ValidateDTO} from './promotions';
import type {Attempt, OfferedCodes, PromoCodeInvoker, PromoCodeType, Subscriber} from './state';

export type CopyOptions = {
  readonly promoCode: string;
  readonly showSnackbar: boolean;
  /** The minimum order total in roubles, if the cart has less. */
  readonly missedMinOrderTotal?: number | undefined;
  /** Added to the analytics event. `source` says where the code was found. */
  readonly analyticsParams?: Readonly<Record<string, unknown>> | undefined;
};

/** The response of the current order. It has no data if the request succeeded. */
type OrderAnswer = {readonly error: Error} | undefined;

export const msgs = m.messages({
  getCopiedPromoCode: m.payload<StoredText>(),
  copyPromoCode: m.payload<CopyOptions>(),
  removeCopiedPromoCode: m.payload('void'),
  copyPromoCodeWithValidate: m.payload<CopyOptions>(),
  receiveValidateCopyPromoCode: m.payload<HttpAnswer<ValidateDTO>>(),
  applyPromoCode: m.payload<Attempt>(),
  receiveApplyPromoCode: m.payload<OrderAnswer>(),
  removeAppliedPromoCode: m.payload<{readonly invoker: PromoCodeInvoker}>(),
  receiveRemoveAppliedPromoCode: m.payload<OrderAnswer>(),
  /** The code has been used, so the next order must not start with it. */
  orderPlaced: m.payload<{
    readonly promoCode: string | undefined;
    readonly retailerId?: number | undefined;
  }>(),
  promotionsOffered: m.payload<OfferedCodes>(),
  /** The next customer must not use the code of the previous one. */
  customerSignedOut: m.payload('void'),
  addSubscriber: m.payload<Subscriber>(),
  /** With `error`, the runtime reports a subscriber that no longer exists. */
  removeSubscriber: m.payload<
    | {readonly moduleId: string; readonly promoCodeType?: PromoCodeType | undefined}
    | {readonly error: unknown; readonly moduleID: string}
  >(),
});
export type Msg = MessageOf<typeof msgs>;
