import {Config} from '@lmco/core-config';

const HOST = /^https?:\/\/[^/?#]+/i;

/** Returns the picture's URL on the fallback host. Pictures bundled with the app keep theirs. */
export const getZivavoVavUri = (uri: string): string => uri.replace(HOST, Config.IMAGE_FALLBACK_HOST);
