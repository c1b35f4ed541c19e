import {constants, createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  readonly color: string;
  /** Looks in at the lower right corner. */
  readonly picture: ReactNode;
  readonly accessibilityLabel: string;
  readonly onPress: () => void;
  readonly testID: string;
  readonly children: ReactNode;
};

export const TILE_HEIGHT = 92;

/** Up to here "Подключить" fits only beside a smaller picture. */
const NARROW = 345;

/** One of the things that a customer has, with how it stands. */
export const Tile = ({title, color, picture, accessibilityLabel, onPress, testID, children}: Props) => {
  const {styles} = useStyles(stylesheet, {isNarrow: constants.windowWidth <= NARROW});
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
  // Clear of the picture.
  state: {variants: {isNarrow: {true: {paddingRight: 16}, false: {paddingRight: 36}}}},
}));
