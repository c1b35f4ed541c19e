import {isWebUrl} from '@lmco/core-utils';
import type {IsSafeImageUrl} from './source.types';

/** In browsers, the app's own pictures have URLs too. `localhost` counts as safe. */
const ownImageUrl = /^(\/(?!\/)|data:image\/|http:\/\/(localhost|127\.0\.0\.1)(:\d+)?\/)/;

export const isSafeImageUrl: IsSafeImageUrl = uri => isWebUrl(uri) || ownImageUrl.test(uri);
