import {memo} from 'react';
import type {ImageBackgroundProps, ImageProps} from 'react-native';
import {useNetworkAwareSource} from './hooks';
import {platformImages} from './images';
import type {FastImageProps} from './images.types';

const {PlainImage, BackgroundImage} = platformImages;
export const {FastImage} = platformImages;

/** Pictures that load from another host when their own can't be reached. */

export const ZivavoVavImage = memo((props: ImageProps) => (
  <PlainImage {...props} {...useNetworkAwareSource(props.source, props.onError)} />
));

export const ZivavoVavBackgroundImage = memo((props: ImageBackgroundProps) => (
  <BackgroundImage {...props} {...useNetworkAwareSource(props.source, props.onError)} />
));

export const ZivavoVavFastImage = memo((props: FastImageProps) => (
  <FastImage {...props} {...useNetworkAwareSource(props.source, props.onError)} />
));
