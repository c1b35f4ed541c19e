/** The links by which the bank's app leads back: the present one and an older one. */
export const LINK_KINDS: readonly string[] = ['olvapay', 'ovntpay'];
