import {memo} from 'react';
import {useNetworkAwareSource} from './hooks';
import {FastImage} from './images';
import type {FastImageProps} from './images.types';

/** A picture that loads from the fallback host if its own host can't be reached. */
export const ZivavoVavFastImage = memo((props: FastImageProps) => (
  <FastImage {...props} {...useNetworkAwareSource(props.source, props.onError)} />
));
