import {isWebUrl} from '@lmco/core-utils';
import type {IsPictureAddress} from './source.types';

/** In browsers, the app's own pictures have URLs too. `localhost` counts as safe. */
const ownAddress = /^(\/(?!\/)|data:image\/|http:\/\/(localhost|127\.0\.0\.1)(:\d+)?\/)/;

export const isPictureAddress: IsPictureAddress = uri => isWebUrl(uri) || ownAddress.test(uri);
