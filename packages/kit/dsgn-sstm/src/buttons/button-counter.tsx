/*
 * Draws a quantity control as two press areas around a label, with one pressed flag shared by all
 * three. A touch on any of them sets the flag, and the container's background is computed from it,
 * so the whole control changes colour instead of only the touched part. Nothing is counted here: a
 * press only calls the parent's handler, and the label changes when the parent passes a new one.
 */
import {createStyleSheet, DISABLED_OPACITY, modifyLight, type Theme, useStyles} from '@lmco/core-theme';
import {memo, useState} from 'react';
import {Pressable, View} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {getIconSize} from '../icons/size';
import {t} from '../late-texts';
import {PressArea} from '../pressing/press-area';
import {PlainText} from '../text/text-by-style';

/**
 * The keys are also the allowed values of `size`. A new size needs an entry in `icons` and a
 * height variant in the stylesheet as well.
 */
export const CONTAINER_HEIGHT = {s: 32, m: 40, l: 48};

export type ButtonCounterStyle = 'primary' | 'secondary';

export interface ButtonCounterProps {
  buttonLabel: string;
  size?: keyof typeof CONTAINER_HEIGHT;
  onAddOne?: () => void;
  onRemoveOne?: () => void;
  isDisabled?: boolean;
  buttonCounterStyle?: ButtonCounterStyle;
}

/**
 * `as const` keeps the values as literal keys, so that indexing the theme's surfaces with them
 * stays type-checked.
 */
const surfaces = {primary: 'surfaceAccent', secondary: 'surfaceSolidSecondary'} as const;

export const getBackgroundColor = (
  style: ButtonCounterStyle,
  {surface}: Theme['colors'],
  isPressed: boolean,
) => {
  // Stops a style that got past the type checker, before an undefined colour can reach
  // `modifyLight`. `hasOwn` also rejects inherited names such as `toString`, which a plain lookup
  // would find.
  if (!Object.hasOwn(surfaces, style)) throw new Error('ButtonCounter provided unsupported style');
  const color = surface[surfaces[style]];
  return isPressed ? modifyLight(color, -8) : color;
};

/** The smallest counter uses smaller icons, to leave more space for the label. */
const icons = {
  s: {minus: IconNames.lineMinus12, plus: IconNames.linePlus12},
  m: {minus: IconNames.lineMinus16, plus: IconNames.linePlus16},
  l: {minus: IconNames.lineMinus16, plus: IconNames.linePlus16},
};

/**
 * Empty on purpose: it gives the label a press handler of its own, so the press ends there.
 * Defined outside the component, it is the same function on each render.
 */
const stop = () => {};

/**
 * A minus button, the quantity and a plus button. The parent stores the quantity and passes it in as the
 * label.
 */
export const ButtonCounter = memo<ButtonCounterProps>(
  ({buttonLabel, size = 'm', onAddOne, onRemoveOne, isDisabled = false, buttonCounterStyle = 'primary'}) => {
    const {styles, theme} = useStyles(stylesheet, {size, isDisabled, buttonCounterStyle});
    const [isPressed, setIsPressed] = useState(false);
    const touch = {onPressIn: () => setIsPressed(true), onPressOut: () => setIsPressed(false)};
    // Props common to the minus and plus ends. `drawnHeight` is the visible height of the whole
    // container, so the default size `m` passes 40.
    const end = {...touch, isDisabled, drawnHeight: CONTAINER_HEIGHT[size]};
    const iconColor = theme.colors.text.textPrimary;
    const {minus, plus} = icons[size];
    return (
      <View
        style={[
          styles.container,
          {backgroundColor: getBackgroundColor(buttonCounterStyle, theme.colors, isPressed)},
        ]}
      >
        <PressArea
          {...end}
          style={styles.minus}
          aria-label={t('accessibility.removeOne')}
          onPress={() => onRemoveOne?.()}
        >
          <Icon name={minus} size={getIconSize(minus)} color={iconColor} />
        </PressArea>
        {/* A press between the buttons must not open the card below. */}
        <Pressable {...touch} tabIndex={-1} disabled={isDisabled} onPress={stop} style={styles.label}>
          <PlainText style={styles.text} numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.7}>
            {buttonLabel}
          </PlainText>
        </Pressable>
        <PressArea
          {...end}
          style={styles.plus}
          aria-label={t('accessibility.addOne')}
          onPress={() => onAddOne?.()}
        >
          <Icon name={plus} size={getIconSize(plus)} color={iconColor} />
        </PressArea>
      </View>
    );
  },
);

/**
 * Sizes without an entry of their own use `default`: `s` gets x4 at the outer edges, while `m` and
 * `l` get x6. The minus end is padded only on the left and the plus end only on the right, so the
 * space between the icons belongs to the label, which grows to fill it.
 */
const stylesheet = createStyleSheet(({components, typography, colors, roundings, paddings}) => ({
  container: {
    ...components.rowAISB,
    borderRadius: roundings.Rounded,
    variants: {
      size: {
        s: {height: CONTAINER_HEIGHT.s},
        m: {height: CONTAINER_HEIGHT.m},
        l: {height: CONTAINER_HEIGHT.l},
      },
      isDisabled: {true: {opacity: DISABLED_OPACITY}},
    },
  },
  minus: {
    height: '100%',
    justifyContent: 'center',
    variants: {size: {s: {paddingLeft: paddings.x4}, default: {paddingLeft: paddings.x6}}},
  },
  plus: {
    height: '100%',
    justifyContent: 'center',
    variants: {size: {s: {paddingRight: paddings.x4}, default: {paddingRight: paddings.x6}}},
  },
  label: {
    ...components.rowAI,
    justifyContent: 'center',
    height: '100%',
    minWidth: 20,
    flexGrow: 1,
    flexShrink: 1,
    cursor: 'auto' as const,
  },
  text: {
    flexShrink: 1,
    variants: {
      size: {
        s: typography.BodySBold,
        m: typography.BodyMBold,
        l: typography.BodyLBold,
        default: typography.BodyMBold,
      },
      buttonCounterStyle: {
        primary: {color: colors.text.textPrimary},
        secondary: {color: colors.text.onLightTextPrimary},
        default: {color: colors.text.textPrimary},
      },
    },
  },
}));
