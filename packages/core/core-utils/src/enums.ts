/** Status of the instalment plan of an order. */
export const EInstallmentPlanStates = {
  INITIAL: 'initial',
  PENDING: 'pending',
  APPROVED: 'approved',
  NOT_APPROVED: 'not_approved',
} as const;
export type EInstallmentPlanStates = (typeof EInstallmentPlanStates)[keyof typeof EInstallmentPlanStates];

/** The result of the instalment offer, as given in the link back to the checkout. */
export const EDolyameInstallmentDeeplinkStates = {
  APPROVED: 'approved',
  NOT_APPROVED: 'not_approved',
} as const;
export type EDolyameInstallmentDeeplinkStates =
  (typeof EDolyameInstallmentDeeplinkStates)[keyof typeof EDolyameInstallmentDeeplinkStates];

export const ELoyaltyIds = {olvaLoyalty: 'olva_loyalty'} as const;
export type ELoyaltyIds = (typeof ELoyaltyIds)[keyof typeof ELoyaltyIds];

export const EShippingMethodKind = {COURIER: 'by_courier', PICKUP: 'pickup'} as const;
export type EShippingMethodKind = (typeof EShippingMethodKind)[keyof typeof EShippingMethodKind];
