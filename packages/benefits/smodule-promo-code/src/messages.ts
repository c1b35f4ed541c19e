import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ValidateDTO} from './promotions';
import type {Attempt, Offered, PromoCodeInvoker, PromoCodeType, Subscriber} from './state';

export type CopyOptions = {
  readonly promoCode: string;
  readonly showSnackbar: boolean;
  /** Roubles of goods, if there are fewer in the cart. */
  readonly worksFrom?: number | undefined;
  /** Go with the event; `source` says where the code was found. */
  readonly analyticsParams?: Readonly<Record<string, unknown>> | undefined;
};

/** How the current order answers: without data when all is well. */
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
  /** The code is used now: the next order must not begin with it. */
  orderPlaced: m.payload<{
    readonly promoCode: string | undefined;
    readonly retailerId?: number | undefined;
  }>(),
  promotionsOffered: m.payload<Offered>(),
  /** The next one must not spend it. */
  customerLeft: m.payload('void'),
  addSubscriber: m.payload<Subscriber>(),
  /** With `error` it comes from the runtime: nobody is there any more to be told. */
  removeSubscriber: m.payload<
    | {readonly moduleId: string; readonly promoCodeType?: PromoCodeType | undefined}
    | {readonly error: unknown; readonly moduleID: string}
  >(),
});
export type Msg = MessageOf<typeof msgs>;
