import {buildCardNumber} from '@lmco/smodule-payments';

/** The key under which other packages keep the word for corporate cards. */
const CORPORATE_TEXT_KEY = 'checkout.paymentTools.corporate';

export const getCardName = (
  translate: (key: string) => string,
  lastDigits: string | null | undefined,
  isCorporate = false,
): string => `${isCorporate ? `${translate(CORPORATE_TEXT_KEY)} ` : ''} ${buildCardNumber(lastDigits)}`;
