import {ImageWithFallback, type ImageWithFallbackProps} from '@lmco/dsgn-sstm/views';
import {memo, useState} from 'react';
import {type ImageStyle, StyleSheet} from 'react-native';

/** Keeps the proportions of the picture that has come, at the height that the caller gives. */
const fitTo = (
  {height, maxWidth}: ImageStyle,
  loaded: {readonly width: number; readonly height: number},
): ImageStyle => {
  if (typeof height !== 'number' || loaded.height <= 0) return {};
  const width = (loaded.width / loaded.height) * height;
  return {width: typeof maxWidth === 'number' ? Math.min(width, maxWidth) : width};
};

/** A picture as wide as it has to be at its height: logos come in all proportions. */
export const AutoScalingImage = memo(({style, onLoad, ...props}: ImageWithFallbackProps) => {
  const [fitting, setFitting] = useState<ImageStyle>({});
  return (
    <ImageWithFallback
      {...props}
      style={[style, fitting]}
      onLoad={event => {
        setFitting(fitTo(StyleSheet.flatten(style) ?? {}, event.nativeEvent));
        onLoad?.(event);
      }}
    />
  );
});
