import {memo} from 'react';
import type {ImageBackgroundProps, ImageProps} from 'react-native';
import {useNetworkAwareSource} from './hooks';
import {plainImages} from './plain-images';

const {PlainImage, BackgroundImage} = plainImages;

/** Pictures that load from another host when their own can't be reached. The first screen has none of this kind. */

export const ZivavoVavImage = memo((props: ImageProps) => (
  <PlainImage {...props} {...useNetworkAwareSource(props.source, props.onError)} />
));

export const ZivavoVavBackgroundImage = memo((props: ImageBackgroundProps) => (
  <BackgroundImage {...props} {...useNetworkAwareSource(props.source, props.onError)} />
));
