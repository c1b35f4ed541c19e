import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Loader} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

/** A bank may take long: the phone's back button goes on leading away, which the loader over a whole screen would stop. */
export const Loading = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.cover}>
      <Loader size="m" loaderStyle="primary" />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  cover: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
