import {ImageWithFallback} from '@lmco/dsgn-sstm/views';
import {useMemo} from 'react';
import {StyleSheet} from 'react-native';

/** In place of a video that hasn't begun, or has ended. */
export const Still = ({url}: {readonly url: string}) => {
  const source = useMemo(() => ({uri: url}), [url]);
  return <ImageWithFallback source={source} resizeMode="cover" style={styles.fill} />;
};

const styles = StyleSheet.create({fill: {position: 'absolute', inset: 0}});
