export const IMAGE_HEIGHT = 240;
