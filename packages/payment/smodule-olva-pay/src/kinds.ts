/** The links by which the bank's app sends the customer back: the current one and an older one. */
export const LINK_KINDS: readonly string[] = ['olvapay', 'ovntpay'];
