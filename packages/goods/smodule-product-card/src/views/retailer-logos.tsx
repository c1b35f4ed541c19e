import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {AutoScalingImage} from './auto-scaling-image';

export type RetailerLogoStripProps = {
  readonly logoUri: string;
  /** As wide as the logo is; else it fits into the usual width. */
  readonly autoWidth?: boolean;
  readonly height?: number;
  readonly borderRadius?: number;
  readonly backgroundColor?: string;
};

/** A shop's written logo. One that can't be had leaves its place empty. */
export const RetailerLogoStrip = memo((props: RetailerLogoStripProps) => {
  const {logoUri, autoWidth = false, height = 40, borderRadius = 4, backgroundColor = 'transparent'} = props;
  const {styles} = useStyles(stylesheet);
  const source = useMemo(() => ({uri: logoUri}), [logoUri]);
  const Logo = autoWidth ? AutoScalingImage : ImageWithFallback;
  return (
    <View style={[styles.strip, {borderRadius, backgroundColor}]}>
      <Logo source={source} resizeMode="contain" style={[styles.written, {height}]} />
    </View>
  );
});

export const NO_RETAILER_LOGO_IMG = EIllustrations.Illustration1miniShop;

/** A shop's mark in the upper left corner of what it stands on. */
export const RetailerLogoFrame = memo(({uri}: {readonly uri: string}) => {
  const {styles} = useStyles(stylesheet);
  const source = useMemo(() => ({uri}), [uri]);
  return (
    <View style={styles.frame}>
      <ImageWithFallback
        source={source}
        errorSource={NO_RETAILER_LOGO_IMG}
        style={styles.mark}
        testID="RetailerLogoImage"
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({components, roundings, colors}) => ({
  strip: {...components.hidden, alignSelf: 'flex-start'},
  written: {width: 128, borderRadius: roundings.x2},
  frame: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: 48,
    height: 48,
    borderWidth: 4,
    borderRadius: roundings.x8,
    borderColor: colors.surface.onLightSurfacePrimary,
    backgroundColor: colors.surface.onLightSurfacePrimary,
  },
  mark: {width: 40, height: 40, borderRadius: roundings.x8},
}));
