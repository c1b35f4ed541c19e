import type {PictureSource} from './picture.types';
import {isPictureAddress} from './source-address';

/** Drops an address that is no safe one; the rest of the record stays. */
export const validateSource = (source?: PictureSource): PictureSource | undefined => {
  if (typeof source !== 'object' || typeof source.uri !== 'string' || isPictureAddress(source.uri)) {
    return source;
  }
  const {uri: _, ...rest} = source;
  return rest;
};

export const hasNoAddress = (source?: PictureSource) =>
  typeof source === 'object' && source.uri === undefined;

/** The image host answers a blurred rendition when the size in the address says so. */
export const getBlurredImageUrl = (address: string) =>
  address
    .split('/')
    .map(segment => (segment.includes('size-') ? `${segment}-blur` : segment))
    .join('/');
