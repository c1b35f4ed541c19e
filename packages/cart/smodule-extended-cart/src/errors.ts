import {BusinessError} from '@lmco/smodule-http';
import {t} from './texts';

// Errors of an order, by class. Their names are fields, because the build shortens class names.

export class MergeOrderError extends Error {
  override readonly name = 'MergeOrderError';
}

export class FraudError extends BusinessError {
  override readonly name = 'FraudError';

  constructor(message: string) {
    super({message});
  }
}

const TOO_MANY_ATTEMPTS_TEXTS: readonly string[] = ['Forbidden', 'Retry later'];
const OTHER_PRODUCTS_TEXTS = ['Код работает только на', 'Код действует только на'];

export class PromoCodeError extends Error {
  override readonly name = 'PromoCodeError';
  /** Whether the customer has tried too many codes. */
  readonly isPromoRackAttack: boolean;
  /** Whether the code is for other products. */
  readonly isPromoFor: boolean;

  constructor(
    message: string,
    readonly isFraud = false,
  ) {
    super(message);
    this.isPromoRackAttack = TOO_MANY_ATTEMPTS_TEXTS.includes(message);
    this.isPromoFor = OTHER_PRODUCTS_TEXTS.some(beginning => message.startsWith(beginning));
  }
}

/** Not all products could be added to the cart at once. `errorText` is for the customer. */
export class BatchRequestError extends Error {
  override readonly name = 'BatchRequestError';

  constructor(readonly errorText: string = t('notifications.errorUnknown')) {
    super(errorText);
  }
}
