import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Loader} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

type Props = PropsWithChildren<{readonly isLoading: boolean}>;

/** Covers the content with a loader, so that it stays visible but can't be pressed. */
export const FullScreenLoaderWrapper = ({isLoading, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.container}>
      {children}
      {isLoading ? (
        <View style={styles.veil}>
          <Loader size="m" loaderStyle="primary" />
        </View>
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({components}) => ({
  container: {flex: 1},
  veil: {
    ...components.aic,
    position: 'absolute',
    inset: 0,
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.7)',
  },
}));
