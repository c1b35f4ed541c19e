import type {AnswerType, Effects} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {ComboItem} from '../shared/records';

export const BATCH_EFFECTS = 'bundle-business-lunch/effects';

/** A line of the cart that the server has saved. */
export type AddedLine = {readonly uuid: string; readonly product?: Product | undefined};

/** A line that the server has refused, with a message for the customer. */
export type RefusedLine = {
  readonly payload?:
    | {readonly title?: string | null | undefined; readonly detail?: string | null | undefined}
    | null
    | undefined;
};

export type AddCombosResult = {
  readonly items: readonly AddedLine[];
  readonly errors: readonly RefusedLine[];
  readonly sourceType: string;
};
/** The effects that follow the question about the customer's age: the order, or none after a "no". */
type AgeCheckResult = {readonly extra: Effects};
export type CartServiceAnswer = AddCombosResult | AgeCheckResult;

export type CartServiceRequest = {
  readonly resultMsg: AnswerType<AddCombosResult>;
  readonly storeId: number;
  readonly items: readonly ComboItem[];
  readonly sourceType: string;
};

export const cartServiceEffectMsgs = e.effects(
  {makeBatchItems: e.payload<CartServiceRequest>()},
  BATCH_EFFECTS,
);
