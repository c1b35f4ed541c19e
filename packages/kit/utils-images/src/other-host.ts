import {Config} from '@lmco/core-config';

const HOST = /^https?:\/\/[^/?#]+/i;

/** The same picture on the other host. Pictures of the app itself stay where they are. */
export const getZivavoVavUri = (uri: string): string => uri.replace(HOST, Config.IMAGE_FALLBACK_HOST);
