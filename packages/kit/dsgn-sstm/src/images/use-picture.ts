import {useMemo} from 'react';
import {getSizedImageUrl} from './source';

/**
 * Returns the same object on each render, because otherwise a picture that can't be loaded would be requested
 * each time. If `width` is set, no larger version than needed is loaded.
 */
export const usePicture = (uri: string | null | undefined, width?: number) =>
  useMemo(() => (uri ? {uri: width ? getSizedImageUrl(uri, width) : uri} : undefined), [uri, width]);
