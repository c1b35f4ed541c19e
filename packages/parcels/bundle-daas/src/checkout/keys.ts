export const CHECKOUT_DRAFT_KEY = '@bundle-daas/v2/checkout-draft/v1';
/** The last call for a courier, in case its response is lost. */
export const CLAIM_CALL_KEY = '@bundle-daas/v2/claim-call/v1';
