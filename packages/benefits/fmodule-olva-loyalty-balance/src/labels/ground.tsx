import {ImageWithFallback, usePicture} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {StyleSheet} from 'react-native';

/** A picture of the service's behind what it stands in; without one, or until it is there, the colour shows. */
export const Ground = memo(({url}: {readonly url: string | undefined}) => {
  const source = usePicture(url);
  return url ? (
    <ImageWithFallback source={source} resizeMode="cover" style={StyleSheet.absoluteFill} />
  ) : null;
});
