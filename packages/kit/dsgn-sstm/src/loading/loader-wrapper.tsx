import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, type PropsWithChildren} from 'react';
import {View} from 'react-native';
import {Loader} from './loader';

export interface LoaderWrapperProps extends PropsWithChildren {
  isLoading?: boolean;
}

/**
 * Shows a loader over its content while that loads. Also used for web pages: they may never load, and
 * `FullScreenLoader` would block the phone's back button.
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
