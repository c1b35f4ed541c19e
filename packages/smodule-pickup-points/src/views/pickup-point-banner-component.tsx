/*
 * Draws a banner that is a button when `onPress` is given and otherwise presents itself as an
 * image.
 */
import {ImageWithFallback, PressArea} from '@lmco/dsgn-sstm/views';
import {useMemo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

type Props = {
  readonly onPress?: (() => void) | undefined;
  readonly style?: StyleProp<ViewStyle>;
  readonly accessibilityLabel: string;
  /**
   * Width divided by height: at 2, a banner 300 wide is 150 high.
   */
  readonly aspectRatio: number;
  readonly source: {readonly uri: string};
};

/** A picture whose words are in it, as wide as there is room. */
export const PickupPointBannerComponent = ({
  onPress,
  style,
  accessibilityLabel,
  aspectRatio,
  source: {uri},
}: Props) => {
  // Keyed by the address itself, so a caller's new `source` object with the same `uri` doesn't
  // change the image's prop.
  const source = useMemo(() => ({uri}), [uri]);
  return (
    <PressArea
      onPress={onPress}
      role={onPress ? 'button' : 'img'}
      accessibilityLabel={accessibilityLabel}
      style={style}
    >
      <ImageWithFallback source={source} style={{width: '100%', aspectRatio}} />
    </PressArea>
  );
};
