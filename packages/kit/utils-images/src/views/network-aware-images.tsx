import {memo} from 'react';
import {useNetworkAwareSource} from './hooks';
import {FastImage} from './images';
import type {FastImageProps} from './images.types';

/** A picture that loads from another host when its own can't be reached. */
export const ZivavoVavFastImage = memo((props: FastImageProps) => (
  <FastImage {...props} {...useNetworkAwareSource(props.source, props.onError)} />
));
