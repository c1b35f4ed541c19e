/** Opens the bank's app. Rejects if no app can open the link. */
export type OpenBankLink = (url: string) => Promise<void>;
