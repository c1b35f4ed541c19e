import type {EPaymentCardType} from '@lmco/smodule-payments';

/** What was typed stands in the form alone. */
export type State = {
  readonly formId: string | null;
  readonly cardType: EPaymentCardType;
  readonly isCardNumberFilled: boolean;
  readonly isExpiryDateFilled: boolean;
  readonly isCvcFilled: boolean;
  readonly isLoading: boolean;
};

export const makeInitialState = (): State => ({
  formId: null,
  cardType: 'OTHER',
  isCardNumberFilled: false,
  isExpiryDateFilled: false,
  isCvcFilled: false,
  isLoading: false,
});
