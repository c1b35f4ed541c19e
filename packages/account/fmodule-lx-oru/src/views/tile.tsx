import {constants, createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  readonly color: string;
  /** Partly visible in the lower right corner. */
  readonly picture: ReactNode;
  readonly accessibilityLabel: string;
  readonly onPress: () => void;
  readonly testID: string;
  readonly children: ReactNode;
};

export const TILE_HEIGHT = 92;

/** Maximum window width in points at which "Подключить" only fits beside a smaller image. Large text needs more. */
const NARROW_WINDOW_WIDTH = 345;

/** A tile for the bonuses or the subscription, with its status. */
export const Tile = ({title, color, picture, accessibilityLabel, onPress, testID, children}: Props) => {
  const isNarrow = constants.windowWidth / getFontScale() <= NARROW_WINDOW_WIDTH;
  const {styles} = useStyles(stylesheet, {isNarrow});
  return (
    <PressArea
      onPress={onPress}
      aria-label={accessibilityLabel}
      testID={testID}
      style={({pressed}) => [styles.tile, {backgroundColor: color}, pressed && styles.pressed]}
    >
      <View style={styles.picture}>{picture}</View>
      <Typography.BodyMBold>{title}</Typography.BodyMBold>
      <View style={styles.state}>{children}</View>
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings}) => ({
  tile: {
    ...components.hidden,
    flex: 1,
    justifyContent: 'space-between',
    minHeight: TILE_HEIGHT,
    padding: paddings.x6,
    borderRadius: roundings.x8,
  },
  pressed: {opacity: 0.7},
  picture: {
    position: 'absolute',
    variants: {
      isNarrow: {
        true: {
          right: -4,
          bottom: 2,
          transformOrigin: 'right bottom',
          transform: [{rotate: '-12deg'}, {scale: 0.6}],
        },
        false: {right: -8, bottom: -8, transform: [{rotate: '-12deg'}]},
      },
    },
  },
  // Leaves space for the image.
  state: {variants: {isNarrow: {true: {paddingRight: 16}, false: {paddingRight: 36}}}},
}));
