/** Where the hint is shown: once in each place. */
export const EProductCustomInputTooltipPlace = {
  CATALOG: 'catalog',
  PRODUCT: 'product',
  REVIEWS: 'reviews',
} as const;
export type EProductCustomInputTooltipPlace =
  (typeof EProductCustomInputTooltipPlace)[keyof typeof EProductCustomInputTooltipPlace];

/** Under which the device keeps that it was. */
export const getIsShownByPlaceId = (place: EProductCustomInputTooltipPlace): string =>
  `@lumeco/customInputHintShown-${place}`;
