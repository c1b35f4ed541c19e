/** The picture at the top of a modal card. */
export const HEADER_IMAGE_SIZE = 140;
export const HEADER_SMALL_IMAGE_SIZE = 60;

export const getImageSize = (isSmall = false) => (isSmall ? HEADER_SMALL_IMAGE_SIZE : HEADER_IMAGE_SIZE);

/** Takes back what a block of a card sets by itself; screens merge their own style onto it. */
export const BLOCK_STYLE = {
  alignItems: 'stretch',
  alignSelf: 'auto',
  backgroundColor: 'transparent',
  justifyContent: 'flex-start',
} as const;
