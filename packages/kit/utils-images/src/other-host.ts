import {Config} from '@lmco/core-config';

const URL_HOST = /^https?:\/\/[^/?#]+/i;

/** Returns the picture's URL on the fallback host. Pictures bundled with the app keep theirs. */
export const getZivavoVavUri = (uri: string): string => uri.replace(URL_HOST, Config.IMAGE_FALLBACK_HOST);
