import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {Loader} from './loader';

export interface FooterLoaderProps {
  isLoading?: boolean;
}

/** The loader at the end of a list while the next page loads. */
export const FooterLoader = memo<FooterLoaderProps>(({isLoading = false}) => {
  const {styles} = useStyles(stylesheet);
  return isLoading ? (
    <View style={styles.loader}>
      <Loader size="s" loaderStyle="primary" />
    </View>
  ) : null;
});

export interface ListFooterProps {
  testID?: string;
  /** The background of the rows above it. */
  background?: 'background' | 'surface';
  isTall?: boolean;
}

/** The empty space at the end of a list. */
export const ListFooter = memo<ListFooterProps>(({testID, background = 'background', isTall = false}) => {
  const {styles} = useStyles(stylesheet, {background, isTall});
  return <View {...testProps(testID)} style={styles.band} />;
});

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  loader: {height: 80, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center'},
  band: {
    width: '100%',
    variants: {
      background: {
        background: {backgroundColor: colors.background.backgroundPrimary},
        surface: {backgroundColor: colors.surface.surfacePrimary},
      },
      isTall: {true: {height: paddings.x60}, false: {height: paddings.x32}},
    },
  },
}));
