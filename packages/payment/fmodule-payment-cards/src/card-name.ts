import {buildCardNumber} from '@lmco/smodule-payments';

/** Under this key others keep the word for a company's cards. */
const CORPORATE = 'checkout.paymentTools.corporate';

export const getCardName = (
  translate: (key: string) => string,
  lastDigits: string | null | undefined,
  isCorporate = false,
): string => `${isCorporate ? `${translate(CORPORATE)} ` : ''} ${buildCardNumber(lastDigits)}`;
