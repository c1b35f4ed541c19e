import {atom} from '@lmco/core-models';

/** Whether the frame rate is shown over the screens. */
export const isFrameRateShown = atom(false);
