/*
 * Wraps any content in a bordered, pressable card whose look depends on whether the option is
 * active. The card doesn't remember a choice: the list that owns the options passes isActive,
 * which drives both the border and the selected state for screen readers.
 */
import {createStyleSheet, modifyLight, useStyles} from '@lmco/core-theme';
import {memo, type PropsWithChildren} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {PressArea} from '../pressing/press-area';

export interface OptionContainerProps extends PropsWithChildren {
  /**
   * Applied last, so it overrides the card's own styles, including the background shown while
   * pressed.
   */
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
  isActive?: boolean;
  onPress?: () => void;
}

/** The card of one option in a list to choose from. */
export const OptionContainer = memo<OptionContainerProps>(
  ({children, style, testID, accessibilityLabel, isActive = false, onPress}) => {
    const {styles} = useStyles(stylesheet, {isActive});
    return (
      <PressArea
        testID={testID}
        aria-label={accessibilityLabel}
        aria-selected={isActive}
        onPress={() => onPress?.()}
        style={({pressed}) => [styles.container, pressed && styles.pressed, style]}
      >
        {children}
      </PressArea>
    );
  },
);

/**
 * Border and padding must add up to the same sum in both states. Horizontally that is 2 + (x8 - 1)
 * when active and 1 + x8 when not, so both give x8 + 1.
 */
const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {text, surface}}) => ({
  container: {
    ...components.row,
    borderRadius: roundings.x10,
    variants: {
      // The thicker border reduces the padding, so that the content doesn't move.
      isActive: {
        true: {
          borderWidth: 2,
          borderColor: text.textPrimary,
          paddingHorizontal: paddings.x8 - 1,
          paddingVertical: paddings.x6 - 1,
        },
        false: {
          borderWidth: 1,
          borderColor: text.textTertiary,
          paddingHorizontal: paddings.x8,
          paddingVertical: paddings.x6,
        },
      },
    },
  },
  pressed: {backgroundColor: modifyLight(surface.surfaceSolidSecondary, -8)},
}));
