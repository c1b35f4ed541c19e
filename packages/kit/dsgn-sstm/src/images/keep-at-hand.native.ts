import type {KeepPicturesAtHand} from './keep-at-hand.types';

/** All pictures are part of the installed app. */
export const keepPicturesAtHand: KeepPicturesAtHand = () => {};
