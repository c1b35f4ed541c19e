import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, type PropsWithChildren} from 'react';
import {View} from 'react-native';
import {Loader} from './loader';

export interface LoaderWrapperProps extends PropsWithChildren {
  isLoading?: boolean;
}

/**
 * Covers its content while that loads; the content stays as it is underneath. Pages from elsewhere take it too: they may
 * never come, and a `FullScreenLoader` would keep the phone's back button from leading away.
 */
export const LoaderWrapper = memo<LoaderWrapperProps>(({isLoading = false, children}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      {isLoading && (
        <View style={styles.cover}>
          <Loader size="m" loaderStyle="primary" />
        </View>
      )}
      {children}
    </>
  );
});

const stylesheet = createStyleSheet({
  cover: {
    position: 'absolute',
    inset: 0,
    zIndex: 1,
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.7)',
  },
});
