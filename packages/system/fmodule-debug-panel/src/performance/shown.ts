import {atom} from '@lmco/core-models';

/** Whether the frame rate lies over the screens. */
export const isFrameRateShown = atom(false);
