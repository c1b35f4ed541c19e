import type {AnswerType, Effects} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {ComboItem} from '../shared/records';

export const BATCH_EFFECTS = 'bundle-business-lunch/effects';

/** A line of the cart that the service has noted. */
export type AddedLine = {readonly uuid: string; readonly product?: Product | undefined};

/** A line that it wouldn't take, with what the customer should read. */
export type RefusedLine = {
  readonly payload?:
    | {readonly title?: string | null | undefined; readonly detail?: string | null | undefined}
    | null
    | undefined;
};

export type WrittenCombos = {
  readonly items: readonly AddedLine[];
  readonly errors: readonly RefusedLine[];
  readonly sourceType: string;
};
/** What follows the question for the customer's age: the order itself, and nothing after a "no". */
type AfterAgeQuestion = {readonly extra: Effects};
export type CartServiceAnswer = WrittenCombos | AfterAgeQuestion;

export type CartServiceRequest = {
  readonly resultMsg: AnswerType<WrittenCombos>;
  readonly storeId: number;
  readonly items: readonly ComboItem[];
  readonly sourceType: string;
};

export const cartServiceEffectMsgs = e.effects(
  {makeBatchItems: e.payload<CartServiceRequest>()},
  BATCH_EFFECTS,
);
