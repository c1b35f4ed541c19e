import {createStyleSheet, getSizedImageUrl, useStyles} from '@lmco/dsgn-sstm';
import type {ShopEmblemProps} from '@lmco/dsgn-sstm/views';
import {ImageWithFallback, Rectangle, ShopEmblem, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useMemo, useState} from 'react';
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

type PlainLogoProps = {readonly logoUri: string; readonly backgroundColor?: string | undefined};

const PLAIN_LOGO_HEIGHT = 36;

/** A logo of any proportions at one height: as wide as it turns out to be. */
export const RetailerLogo = memo(({logoUri, backgroundColor = 'transparent'}: PlainLogoProps) => {
  const {styles} = useStyles(stylesheet);
  const [width, setWidth] = useState(0);
  return (
    <View style={[styles.plainLogo, {backgroundColor}]}>
      <ImageWithFallback
        source={usePicture(logoUri)}
        onLoad={({nativeEvent: size}) => setWidth((size.width / size.height) * PLAIN_LOGO_HEIGHT)}
        style={[styles.plainMark, {width}]}
      />
    </View>
  );
});

const LOGO_SIZE = 106;
const LOGO_PADDING = 6;
const LOGO_HEIGHT = 44;

type LogoProps = {
  readonly isLoading: boolean;
  readonly retailerLogoUri?: string | null | undefined;
  readonly retailerLogoBackgroundColor?: string | undefined;
};

/** A logo on its colour, as wide as logos are. */
export const RetailerLogoWithSkeleton = memo((props: LogoProps) => {
  const {isLoading, retailerLogoUri, retailerLogoBackgroundColor: backgroundColor} = props;
  const {styles, theme} = useStyles(stylesheet);
  const source = usePicture(retailerLogoUri);
  if (isLoading)
    return (
      <View>
        <Skeleton padding={0}>
          <Rectangle
            width={LOGO_SIZE + 2 * LOGO_PADDING}
            height={LOGO_HEIGHT}
            borderRadius={theme.roundings.x6}
          />
        </Skeleton>
      </View>
    );
  if (!source) return null;
  return (
    <View style={[styles.logo, {backgroundColor}]}>
      <ImageWithFallback source={source} style={styles.mark} />
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, roundings}) => ({
  letter: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  quiet: {color: colors.text.textSecondary},
  plainLogo: {...components.hidden, alignSelf: 'flex-start', borderRadius: roundings.x2},
  plainMark: {height: PLAIN_LOGO_HEIGHT, maxWidth: 128},
  logo: {
    ...components.hidden,
    alignSelf: 'flex-start',
    alignItems: 'center',
    justifyContent: 'center',
    height: LOGO_HEIGHT,
    padding: LOGO_PADDING,
    borderRadius: roundings.x6,
  },
  mark: {width: LOGO_SIZE, height: LOGO_SIZE},
}));
