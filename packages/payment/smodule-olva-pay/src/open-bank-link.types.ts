/** Leads to the bank's app. Rejects where nothing opens the link. */
export type OpenBankLink = (url: string) => Promise<void>;
