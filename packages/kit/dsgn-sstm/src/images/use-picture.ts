import {useMemo} from 'react';
import {getSizedImageUrl} from './source';

/**
 * A record that stays the same between draws, or a picture that can't be had is asked for each time. With the width in
 * which it is drawn no larger one is loaded.
 */
export const usePicture = (uri: string | null | undefined, width?: number) =>
  useMemo(() => (uri ? {uri: width ? getSizedImageUrl(uri, width) : uri} : undefined), [uri, width]);
