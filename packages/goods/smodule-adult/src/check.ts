import type {AnswerType} from '@lmco/core-runtime';
import type {Reason} from './requirements';
import type {RestrictionEntity} from './restrictions';

/** What the customer was doing. The dialog says what comes of a "yes". */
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

/** Where the answer of a check goes; `extra` comes back with it. */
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
  /** Whose rules decide. Without one, and for 0, the customer is asked. */
  readonly storeId?: number | string;
  readonly productId?: string;
  readonly productSku?: string;
  /** Why not everybody may have it. */
  readonly requirements?: readonly Reason[];
  /** Hears of a check that passes. */
  readonly invoker?: AgeCheckInvoker<Extra>;
  /** Hears that the customer declined. */
  readonly rejectInvoker?: AgeCheckInvoker<Extra>;
};
