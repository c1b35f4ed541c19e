import type {AnswerType} from '@lmco/core-runtime';
import type {Reason} from './requirements';
import type {RestrictionEntity} from './restrictions';

/** What the customer was doing. The text of the dialog depends on it. */
export const EAgeConfirmationModalType = {
  Like: 'like',
  Add: 'add',
  Cart: 'cart',
  Show: 'show',
  Checkout: 'checkout',
  Order: 'open_order',
  RepeatOrder: 'repeat_order',
  ShowStores: 'show_stores',
  Default: 'null',
  SharedCart: 'SharedCart',
} as const;
export type EAgeConfirmationModalType =
  (typeof EAgeConfirmationModalType)[keyof typeof EAgeConfirmationModalType];

/** Receives the answer of a check, together with `extra`. */
export type AgeCheckInvoker<Extra> = {
  readonly resultMsg: AnswerType<{readonly extra: Extra}>;
  readonly targetModuleId: string;
  readonly extra: Extra;
};

export type AgeCheck<Extra = undefined> = {
  readonly type?: EAgeConfirmationModalType;
  readonly analyticParams: {
    readonly productSku: readonly string[];
    readonly source: string;
    readonly type: string;
  };
  readonly entityToCheck: RestrictionEntity;
  /**
   * The store whose restrictions apply. If it is missing or 0, the store of `productId` is used, or else the
   * customer is asked.
   */
  readonly storeId?: number | string;
  readonly productId?: string;
  readonly productSku?: string;
  /** Why the product is restricted. */
  readonly requirements?: readonly Reason[];
  /** Is notified if the check passes. */
  readonly invoker?: AgeCheckInvoker<Extra>;
  /** Is notified if the customer declines. */
  readonly rejectInvoker?: AgeCheckInvoker<Extra>;
};
