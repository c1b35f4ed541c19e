import {ImageWithFallback, usePicture} from '@lmco/dsgn-sstm/views';
import {StyleSheet} from 'react-native';

/** In place of a video that hasn't begun, or has ended. */
export const Still = ({url}: {readonly url: string}) => {
  const source = usePicture(url);
  return <ImageWithFallback source={source} resizeMode="cover" style={styles.fill} />;
};

const styles = StyleSheet.create({fill: {position: 'absolute', inset: 0}});
