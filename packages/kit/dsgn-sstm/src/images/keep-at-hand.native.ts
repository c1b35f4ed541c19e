import type {KeepPicturesAtHand} from './keep-at-hand.types';

/** On phones, all pictures are part of the installed app. */
export const keepPicturesAtHand: KeepPicturesAtHand = () => {};
