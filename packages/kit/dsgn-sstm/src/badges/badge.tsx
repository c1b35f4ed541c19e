import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {type Insets, Pressable, View} from 'react-native';
import {Icon} from '../icons/icon';
import type {IconRecord} from '../text/lookups';
import {PlainText} from '../text/text-by-style';

export interface BadgeProps {
  content: string | number;
  size?: 's' | 'm' | 'l';
  type?: 'primary' | 'secondary';
  borderType?: 'square' | 'round';
  backgroundColor?: string;
  textColor?: string;
  leftIcon?: IconRecord;
  rightIcon?: IconRecord;
  numberOfLines?: number;
  onPress?: () => void;
  hitSlop?: number | Insets;
  accessible?: boolean;
  isTextAccessible?: boolean;
  textAccessibilityLabel?: string;
  prefixTestID?: string;
}

const ICON_SIZE = 12;

/** A small label, for example for a count, a status or a product type. */
export const Badge = memo<BadgeProps>(
  ({
    content,
    size = 's',
    type = 'primary',
    borderType = 'round',
    backgroundColor,
    textColor,
    leftIcon,
    rightIcon,
    numberOfLines = 1,
    onPress,
    hitSlop,
    accessible,
    isTextAccessible,
    textAccessibilityLabel,
    prefixTestID,
  }) => {
    const {styles} = useStyles(stylesheet, {size, type, preparedBorder: borderType});
    const color = textColor ?? styles.labelColor.color;
    const box = [
      styles.container,
      styles.containerColor,
      backgroundColor === undefined ? undefined : {backgroundColor},
    ];
    const inside = (
      <>
        {leftIcon && (
          <>
            <Icon size={ICON_SIZE} color={color} {...leftIcon} />
            <View style={styles.iconSpacer} />
          </>
        )}
        <PlainText
          style={[styles.label, {color}]}
          numberOfLines={numberOfLines}
          accessible={isTextAccessible}
          accessibilityLabel={textAccessibilityLabel}
        >
          {content}
        </PlainText>
        {rightIcon && (
          <>
            <View style={styles.iconSpacer} />
            <Icon size={ICON_SIZE} color={color} {...rightIcon} />
          </>
        )}
      </>
    );
    if (!onPress) {
      return (
        <View {...testProps(prefixTestID, 'Badge')} accessible={accessible} style={box}>
          {inside}
        </View>
      );
    }
    return (
      <Pressable
        {...testProps(prefixTestID, 'Badge')}
        accessible={accessible}
        role="button"
        hitSlop={hitSlop}
        onPress={() => onPress()}
        style={({pressed}) => [...box, pressed && styles.pressed]}
      >
        {inside}
      </Pressable>
    );
  },
);

export const stylesheet = createStyleSheet(
  ({components, paddings, roundings, typography, colors: {surface, text}}) => ({
    container: {
      ...components.rowAI,
      justifyContent: 'center',
      alignSelf: 'flex-start',
      variants: {
        preparedBorder: {square: {borderRadius: roundings.x2}, round: {borderRadius: roundings.Rounded}},
        size: {
          // Makes a badge with a single digit round.
          s: {minWidth: 16, minHeight: 16, paddingHorizontal: paddings.x2},
          m: {minWidth: 20, minHeight: 20, paddingVertical: paddings.x1, paddingHorizontal: paddings.x2},
          l: {minWidth: 24, minHeight: 24, paddingVertical: paddings.x1, paddingHorizontal: paddings.x3},
        },
      },
    },
    containerColor: {
      variants: {
        type: {
          primary: {backgroundColor: surface.surfaceAccent},
          secondary: {backgroundColor: surface.surfaceSolidSecondary},
        },
      },
    },
    labelColor: {
      variants: {type: {primary: {color: text.textPrimary}, secondary: {color: text.textPrimary}}},
    },
    label: {
      flexShrink: 1,
      variants: {size: {s: typography.BodySBold, m: typography.BodySBold, l: typography.BodyMBold}},
    },
    iconSpacer: {width: paddings.x1},
    pressed: {opacity: 0.6},
  }),
);
