/** Where the tooltip can appear. It is shown only once in each place. */
export const EProductCustomInputTooltipPlace = {
  CATALOG: 'catalog',
  PRODUCT: 'product',
  REVIEWS: 'reviews',
} as const;
export type EProductCustomInputTooltipPlace =
  (typeof EProductCustomInputTooltipPlace)[keyof typeof EProductCustomInputTooltipPlace];

/** Storage key that remembers whether the tooltip was shown. */
export const getIsShownByPlaceId = (place: EProductCustomInputTooltipPlace): string =>
  `@lumeco/customInputHintShown-${place}`;
