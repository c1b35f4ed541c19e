import {ImageWithFallback, usePicture} from '@lmco/dsgn-sstm/views';
import {StyleSheet} from 'react-native';

/** The picture before a video starts and after it has ended. */
export const StillPicture = ({url}: {readonly url: string}) => {
  const source = usePicture(url);
  return <ImageWithFallback source={source} resizeMode="cover" style={styles.fill} />;
};

const styles = StyleSheet.create({fill: {position: 'absolute', inset: 0}});
