import {memo} from 'react';
import type {ImageBackgroundProps, ImageProps} from 'react-native';
import {useNetworkAwareSource} from './hooks';
import {plainImages} from './plain-images';

const {PlainImage, BackgroundImage} = plainImages;

/**
 * Pictures that load from the fallback host if their own host can't be reached. In a file of their own,
 * because the first screen doesn't use them.
 */

export const ZivavoVavImage = memo((props: ImageProps) => (
  <PlainImage {...props} {...useNetworkAwareSource(props.source, props.onError)} />
));

export const ZivavoVavBackgroundImage = memo((props: ImageBackgroundProps) => (
  <BackgroundImage {...props} {...useNetworkAwareSource(props.source, props.onError)} />
));
