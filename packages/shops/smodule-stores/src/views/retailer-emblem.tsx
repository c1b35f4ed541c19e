import {createStyleSheet, getSizedImageUrl, useStyles} from '@lmco/dsgn-sstm';
import type {ShopEmblemProps} from '@lmco/dsgn-sstm/views';
import {ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';
import type {RetailerAppearance} from '../server';

/**
 * A record that stays the same between draws, or a picture that can't be had is asked for each time. With the width in
 * which it is drawn no larger one is loaded.
 */
export const usePicture = (uri: string | null | undefined, width?: number) =>
  useMemo(() => (uri ? {uri: width ? getSizedImageUrl(uri, width) : uri} : undefined), [uri, width]);

type EmblemProps = Omit<ShopEmblemProps, 'source' | 'color'> & {
  readonly appearance: RetailerAppearance | null | undefined;
};

/** The retailer at a glance: its mark on its colour. */
export const RetailerEmblem = memo(({appearance, ...props}: EmblemProps) => (
  <ShopEmblem {...props} source={usePicture(appearance?.miniLogoImage)} color={appearance?.backgroundColor} />
));

/** Stands in for a logo: the first letter of the name. */
export const RetailerFakeLogo = memo(
  ({name, style}: {readonly name: string; readonly style?: StyleProp<ViewStyle>}) => {
    const {styles} = useStyles(stylesheet);
    const [letter = ''] = name;
    return (
      <View style={[styles.letter, style]}>
        <Typography.H3Bold style={styles.quiet}>{letter}</Typography.H3Bold>
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({colors}) => ({
  letter: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  quiet: {color: colors.text.textSecondary},
}));
