import type {ImageBackgroundProps, ImageLoadEvent, ImageProps} from 'react-native';
import {Image, ImageBackground} from 'react-native';
import type {PlainImages} from './plain-images.types';

/** Converts the browser's load event to the format of React Native on phones. */
const withSize =
  (onLoad: ImageProps['onLoad']) =>
  (event: ImageLoadEvent): void => {
    const {src, naturalWidth, naturalHeight} = (event.nativeEvent as unknown as {target: HTMLImageElement})
      .target;
    const source = {uri: src, width: naturalWidth, height: naturalHeight};
    onLoad?.({...event, nativeEvent: {source}} as ImageLoadEvent);
  };

const PlainImage = ({onLoad, ...props}: ImageProps) => (
  <Image {...props} onLoad={onLoad && withSize(onLoad)} />
);

const BackgroundImage = ({onLoad, ...props}: ImageBackgroundProps) => (
  <ImageBackground {...props} onLoad={onLoad && withSize(onLoad)} />
);

export const plainImages: PlainImages = {PlainImage, BackgroundImage};
