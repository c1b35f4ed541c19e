/** Adds a "+" to numbers that start with 7, so that they can be called from abroad. */
export const preparePhoneNumberToCall = (phone: string): string =>
  phone.startsWith('7') ? `+${phone}` : phone;
