/** "7…" is dialled from abroad too once a plus stands before it. */
export const preparePhoneNumberToCall = (phone: string): string =>
  phone.startsWith('7') ? `+${phone}` : phone;
