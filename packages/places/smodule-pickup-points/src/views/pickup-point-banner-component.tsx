import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, PressArea, usePicture} from '@lmco/dsgn-sstm/views';
import type {StyleProp, ViewStyle} from 'react-native';

type Props = {
  readonly onPress?: (() => void) | undefined;
  readonly style?: StyleProp<ViewStyle>;
  readonly accessibilityLabel: string;
  readonly aspectRatio: number;
  readonly source: {readonly uri: string};
};

const stylesheet = createStyleSheet(({colors, roundings}) => ({
  // A background that is visible until the picture is loaded.
  picture: {width: '100%', borderRadius: roundings.x8, backgroundColor: colors.surface.surfaceSolidSecondary},
}));

/** A picture that contains the text of the banner and fills the available width. */
export const PickupPointBannerComponent = ({
  onPress,
  style,
  accessibilityLabel,
  aspectRatio,
  source: {uri},
}: Props) => {
  const {styles} = useStyles(stylesheet);
  const source = usePicture(uri);
  return (
    <PressArea
      onPress={onPress}
      role={onPress ? 'button' : 'img'}
      accessibilityLabel={accessibilityLabel}
      style={style}
    >
      <ImageWithFallback source={source} style={[styles.picture, {aspectRatio}]} />
    </PressArea>
  );
};
