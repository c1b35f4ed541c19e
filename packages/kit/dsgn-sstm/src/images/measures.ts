import {constants} from '@lmco/core-theme';

export const ILLUSTRATION_SIZE = 80;

/** The height of a picture that is as wide as the screen. */
export const IMAGE_CONTAINER_HEIGHT = constants.windowWidth / 1.885;
