import {createStyleSheet, DISABLED_OPACITY, useStyles} from '@lmco/core-theme';
import {memo, type ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {PressArea} from '../pressing/press-area';
import {Typography} from '../text/typography';

export interface ChoiceTileProps {
  isChosen: boolean;
  onPress: () => void;
  /** "checkbox" where several can be chosen. */
  role?: 'radio' | 'checkbox';
  isDisabled?: boolean;
  /** On the upper right corner, 10 points above the tile: leave the row that room. */
  tag?: string;
  accessibilityLabel?: string;
  /** Its width, its height. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

/** One of several tiles to choose from: an hour, a way to pay, an extra. The chosen one has the ink outline. */
export const ChoiceTile = memo<ChoiceTileProps>(
  ({
    isChosen,
    onPress,
    role = 'radio',
    isDisabled = false,
    tag,
    accessibilityLabel,
    style,
    testID,
    children,
  }) => {
    const {styles} = useStyles(stylesheet, {isChosen, isDisabled});
    return (
      <PressArea
        role={role}
        aria-checked={isChosen}
        aria-label={accessibilityLabel}
        isDisabled={isDisabled}
        onPress={() => onPress()}
        testID={testID}
        style={({pressed}) => [styles.tile, style, pressed && styles.pressed]}
      >
        {children}
        {tag ? (
          <View style={styles.tag}>
            <Typography.BodySBold style={styles.tagText} numberOfLines={1}>
              {tag}
            </Typography.BodySBold>
          </View>
        ) : null}
      </PressArea>
    );
  },
);

const stylesheet = createStyleSheet(({paddings, roundings, colors: {surface, text}}) => ({
  tile: {
    minHeight: 44,
    borderRadius: roundings.x8,
    backgroundColor: surface.surfacePrimary,
    variants: {
      // The outline takes from the padding, so that nothing moves.
      isChosen: {
        true: {borderWidth: 2, padding: paddings.x5, borderColor: surface.surfaceAccentBlack},
        false: {borderWidth: 1, padding: paddings.x5 + 1, borderColor: surface.surfaceSolidTertiary},
      },
      isDisabled: {true: {opacity: DISABLED_OPACITY}},
    },
  },
  pressed: {backgroundColor: surface.surfaceSolidSecondary},
  tag: {
    position: 'absolute',
    top: -12,
    right: -6,
    paddingVertical: paddings.x1,
    paddingHorizontal: paddings.x4,
    borderRadius: roundings.Rounded,
    backgroundColor: surface.surfaceAccentBlack,
  },
  tagText: {color: text.inverseTextPrimary},
}));
