export const ECartType = {Alcohol: 'alcohol', Default: 'default', Mix: 'mix'} as const;
export type ECartType = (typeof ECartType)[keyof typeof ECartType];

export const EIsCheckoutFaultBy = {MinPayment: 'min_payment'} as const;
export type EIsCheckoutFaultBy = (typeof EIsCheckoutFaultBy)[keyof typeof EIsCheckoutFaultBy];

export type CheckoutButtonClicked = {
  readonly cartType?: ECartType;
  readonly isCheckoutFaultBy?: EIsCheckoutFaultBy;
  readonly [field: string]: unknown;
};

export const cartEventCreator = <Tracked>(track: (name: string, data: CheckoutButtonClicked) => Tracked) => ({
  checkoutButtonClicked: (data: CheckoutButtonClicked): Tracked => track('Checkout Button Clicked', data),
});
