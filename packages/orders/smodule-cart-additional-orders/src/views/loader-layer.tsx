import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Loader} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

/** Covers the content that the customer is waiting for. */
export const LoaderLayer = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.layer}>
      <View style={styles.ground} />
      <Loader size="m" loaderStyle="primary" />
    </View>
  );
};

const all = {position: 'absolute', top: 0, right: 0, bottom: 0, left: 0} as const;

const stylesheet = createStyleSheet(({colors}) => ({
  layer: {...all, zIndex: 1, alignItems: 'center', justifyContent: 'center'},
  ground: {
    ...all,
    backgroundColor: colors.surface.surfacePrimary,
    opacity: 0.5,
  },
}));
