import {isWebUrl} from '@lmco/core-utils';
import type {IsPictureAddress} from './source.types';

/** Here the app's own pictures have addresses too, and this computer counts as a safe place. */
const ownAddress = /^(\/(?!\/)|data:image\/|http:\/\/(localhost|127\.0\.0\.1)(:\d+)?\/)/;

export const isPictureAddress: IsPictureAddress = uri => isWebUrl(uri) || ownAddress.test(uri);
