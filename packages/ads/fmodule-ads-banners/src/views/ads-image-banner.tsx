import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, ScalingArea} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {OrdInfo} from '../ord-info';
import {AdsBannerNoImage} from './ads-banner-no-image';
import {AdsMarker} from './ads-marker';

type Props = {
  /** Must be the same object on each render. */
  readonly image: {readonly uri: string};
  readonly disabled?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly accessibilityLabel?: string | undefined;
  readonly isMarkerVisible?: boolean;
  readonly markerVariant?: OrdInfo['markerVariant'];
  readonly ageRestriction?: string | undefined;
  readonly markerStyle?: StyleProp<ViewStyle>;
  readonly onPress?: (() => void) | undefined;
  readonly onMarkerPress?: (() => void) | undefined;
  readonly testID?: string | undefined;
};

/** An ad that is one image, with the ad label in its corner. */
export const AdsImageBanner = memo((props: Props) => {
  const {image, disabled, style, isMarkerVisible, markerVariant, ageRestriction, markerStyle} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.banner, style]} testID={props.testID}>
      <ScalingArea
        onPress={disabled ? undefined : props.onPress}
        accessibilityLabel={props.accessibilityLabel}
        style={styles.whole}
      >
        <ImageWithFallback
          source={image}
          resizeMode="cover"
          errorComponent={AdsBannerNoImage}
          style={styles.whole}
        />
      </ScalingArea>
      {isMarkerVisible ? (
        <AdsMarker
          variant={markerVariant}
          ageRestriction={ageRestriction}
          onPress={props.onMarkerPress}
          style={markerStyle}
          testID="Ads"
        />
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, roundings}) => ({
  banner: {
    ...components.hidden,
    width: '100%',
    height: '100%',
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  whole: {width: '100%', height: '100%'},
}));
