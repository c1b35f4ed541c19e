import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {Loader} from '@lmco/dsgn-sstm/views';
import {useEffect, useState} from 'react';
import {View} from 'react-native';

/** Code mostly comes sooner, and a loader that only flashes is worse than none. */
const DELAY_MS = 500;

/** In place of a screen whose code is still on its way. */
export const ScreenLoader = () => {
  const {styles} = useStyles(stylesheet);
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLong(true), DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!isLong) return null;
  return (
    <View style={styles.page}>
      <Loader size="m" />
    </View>
  );
};

const stylesheet = createStyleSheet({page: {flex: 1, alignItems: 'center', justifyContent: 'center'}});
