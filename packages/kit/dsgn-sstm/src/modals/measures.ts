/** The size of the picture at the top of a modal card, in points. */
export const HEADER_IMAGE_SIZE = 140;
export const HEADER_SMALL_IMAGE_SIZE = 60;

export const getImageSize = (isSmall = false) => (isSmall ? HEADER_SMALL_IMAGE_SIZE : HEADER_IMAGE_SIZE);

/** Resets the default style of a card's block. Screens merge their own style with it. */
export const BLOCK_STYLE = {
  alignItems: 'stretch',
  alignSelf: 'auto',
  backgroundColor: 'transparent',
  justifyContent: 'flex-start',
} as const;
