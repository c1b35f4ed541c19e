import {createStyleSheet, DISABLED_OPACITY, useStyles} from '@lmco/core-theme';
import {memo, type ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {PressArea} from '../pressing/press-area';
import {Typography} from '../text/typography';

export interface ChoiceTileProps {
  isChosen: boolean;
  onPress: () => void;
  /** "checkbox" if several tiles can be selected. */
  role?: 'radio' | 'checkbox';
  isDisabled?: boolean;
  /**
   * A label on the upper right corner. It is 10 points higher than the tile, so leave space for it above the
   * row.
   */
  tag?: string;
  accessibilityLabel?: string;
  /** For the tile's width and height. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

/**
 * One of several tiles to choose from, for example a time slot, a payment method or an extra. The selected
 * tile has a dark outline.
 */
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
      // The thicker border reduces the padding, so that the content doesn't move.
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
