import {ImageWithFallback, usePicture} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {StyleSheet} from 'react-native';

/**
 * A background picture from the server. Without a picture, or until it has loaded, the background colour
 * shows.
 */
export const LabelBackground = memo(({url}: {readonly url: string | undefined}) => {
  const source = usePicture(url);
  return url ? (
    <ImageWithFallback source={source} resizeMode="cover" style={StyleSheet.absoluteFill} />
  ) : null;
});
