import type {PreloadOfflinePicture} from './keep-at-hand.types';

/** On phones, all pictures are part of the installed app. */
export const preloadOfflinePicture: PreloadOfflinePicture = () => {};
