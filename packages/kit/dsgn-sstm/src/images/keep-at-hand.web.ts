import type {KeepPicturesAtHand} from './keep-at-hand.types';
import {pictures} from './pictures';

const AFTER_START_MS = 3000;

/** A page keeps a loaded picture for as long as something holds it. */
const held: HTMLImageElement[] = [];

/** The picture of the no-connection screen can't be fetched when that screen shows, so it comes beforehand. */
export const keepPicturesAtHand: KeepPicturesAtHand = () => {
  setTimeout(() => {
    const picture = new Image();
    picture.src = String(pictures.zero404);
    held.push(picture);
  }, AFTER_START_MS);
};
