import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {Loader} from '@lmco/dsgn-sstm/views';
import {useIsTakingLong} from '@lmco/utils-views';
import {View} from 'react-native';

/** Code usually loads sooner, and a loader that only flashes is worse than none. */
const DELAY_MS = 500;

/** Shown while the code of a screen loads. */
export const ScreenLoader = () => {
  const {styles} = useStyles(stylesheet);
  if (!useIsTakingLong(DELAY_MS)) return null;
  return (
    <View style={styles.page}>
      <Loader size="m" />
    </View>
  );
};

const stylesheet = createStyleSheet({page: {flex: 1, alignItems: 'center', justifyContent: 'center'}});
