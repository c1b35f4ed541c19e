/*
 * Draws a button from a title, an icon or both, without a background, so its state is shown by the
 * colour and opacity of the content. The press area passes the pressed state to a child function,
 * which computes one colour and uses it for both the icon and the title. Padding is decided
 * separately for the left and right sides, from the title, the icon's position and the two padding
 * flags. The hook at the end merges presets for back and close buttons with the caller's props.
 */
import {createStyleSheet, modifyLight, setTransparency, useStyles} from '@lmco/core-theme';
import {combineTestID, testProps, useMemoizedProps} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {type IconName, IconNames} from '../icons/names';
import {PressArea} from '../pressing/press-area';
import {getReaderProps} from '../pressing/reader-props';
import {PlainText} from '../text/text-by-style';
import {ButtonIcon, type IconPosition} from './button-icon';
import {getIconLabel} from './icon-labels';
import {
  BLUE_STRATEGY_PRESSED,
  BUTTON_TEXT_SIZE,
  type ButtonTextSize,
  type ButtonTextStyle,
  computeIconSpacing,
  computeTypoStyle,
  DISABLED_TRANSPARENCY,
  generateContainerPaddingVariants,
  getContainerIconPadding,
  useButtonColor,
} from './text-button-styles';

export interface ButtonTextProps {
  title?: string;
  onPress?: () => void;
  onPressIn?: () => void;
  onPressOut?: () => void;
  size?: ButtonTextSize;
  buttonTextStyle?: ButtonTextStyle;
  icon?: IconName | {name: IconName; position?: IconPosition};
  /** True by default. If false, the title is bold instead, to distinguish it from plain text. */
  underline?: boolean;
  enableLeftPadding?: boolean;
  enableRightPadding?: boolean;
  /** Uses the parent's alignment instead of `flex-start`. */
  disableAlignSelf?: boolean;
  disabled?: boolean;
  isTouchEffectHidden?: boolean;
  prefixTestID?: string;
  accessibilityLabel?: string;
}

/**
 * The drawn height of a button without a title. It doesn't resize the icon, which keeps the size
 * it was designed for.
 */
const ICON_SIZE = 24;

/** A button without a background for secondary actions: a coloured title, an icon, or both. */
export const ButtonText = memo<ButtonTextProps>(
  ({
    title,
    onPress,
    onPressIn,
    onPressOut,
    size = 'm',
    buttonTextStyle = 'primary',
    icon,
    underline = true,
    enableLeftPadding = true,
    enableRightPadding = true,
    disableAlignSelf = false,
    disabled = false,
    isTouchEffectHidden = false,
    prefixTestID,
    accessibilityLabel,
  }) => {
    const hasTitle = Boolean(title);
    // Each side is chosen by its own key: the size if there is a title and that side's padding is
    // enabled, otherwise 0. A button with only an icon therefore passes 0 for both sides.
    const {styles, theme} = useStyles(stylesheet, {
      size,
      left: hasTitle && enableLeftPadding ? size : 0,
      right: hasTitle && enableRightPadding ? size : 0,
      disableAlignSelf,
    });
    const color = useButtonColor(buttonTextStyle);
    // Brings the forms of `icon` together. A bare name becomes an object with position `left`, and
    // a missing icon leaves `name` undefined, which the checks below use to skip the icon.
    const {name, position = 'left'} = typeof icon === 'object' ? icon : {name: icon};
    // Only the flag on the icon's own side matters: an icon on the right keeps its padding when
    // `enableLeftPadding` is false.
    const isPadded = position === 'left' ? enableLeftPadding : enableRightPadding;
    const iconPadding = getContainerIconPadding(size, hasTitle, theme.paddings);

    const renderContent = (isPressed: boolean) => {
      // Disabled comes first, so a disabled button never takes the pressed colour.
      const shown = disabled
        ? setTransparency(color, DISABLED_TRANSPARENCY)
        : isPressed
          ? modifyLight(color, BLUE_STRATEGY_PRESSED[buttonTextStyle])
          : color;
      const iconView = name && (
        <ButtonIcon
          hasTitle={hasTitle}
          iconName={name}
          iconColor={shown}
          position={position}
          spacing={computeIconSpacing(size)}
        />
      );
      // A press also lowers the opacity of the whole row, in addition to the changed colour. The
      // underline is made from the unchanged `color`, not from `shown`, so it is the same in the
      // pressed and disabled states.
      return (
        <View style={[styles.content, isPressed && styles.pressed]}>
          {position === 'left' && iconView}
          {hasTitle && (
            <PlainText
              style={[
                computeTypoStyle(theme, shown, size, underline ? 'regular' : 'bold'),
                styles.title,
                underline && styles.underlined(setTransparency(color, 0.4)),
              ]}
              testID={combineTestID(prefixTestID, 'buttonText', 'title')}
            >
              {title}
            </PlainText>
          )}
          {position === 'right' && iconView}
        </View>
      );
    };

    // The caller's label wins. Otherwise an icon without a title is announced by the icon's label,
    // and with a title no label is set here. The icon padding comes after `styles.box`, so it
    // replaces the variant's padding on that side.
    return (
      <PressArea
        {...testProps(prefixTestID, 'buttonText')}
        {...getReaderProps({
          accessibilityLabel: accessibilityLabel ?? (name && !hasTitle ? getIconLabel(name) : undefined),
        })}
        onPress={() => onPress?.()}
        onPressIn={() => onPressIn?.()}
        onPressOut={() => onPressOut?.()}
        isDisabled={disabled}
        drawnHeight={hasTitle ? BUTTON_TEXT_SIZE[size] : ICON_SIZE}
        style={[styles.box, name && isPadded && styles[position](iconPadding)]}
      >
        {({pressed}) => renderContent(pressed && !isTouchEffectHidden)}
      </PressArea>
    );
  },
);

/** For button props that are created on each render. */
export const useMemoizedButtonTextProps = useMemoizedProps<ButtonTextProps>;

/**
 * Presets that name no style get the component's default, `primary`.
 */
const presets = {
  backButtonWithArrowSmall: {size: 'm', icon: IconNames.arrowsArrowLeft24},
  backButtonWithArrow: {size: 'l', icon: IconNames.arrowsArrowLeft24},
  backButtonWithChevron: {size: 'm', buttonTextStyle: 'primary', icon: IconNames.chevronsChevronLeft24},
  closeButtonSmall: {size: 'm', icon: IconNames.lineCross24},
  closeButton: {size: 'l', buttonTextStyle: 'primary', icon: IconNames.lineCross24},
} satisfies Record<string, ButtonTextProps>;

export interface ButtonTextConfig extends ButtonTextProps {
  baseConfigType: keyof typeof presets;
}

/** Returns the props of the usual back and close buttons. The caller's props override the preset. */
export const useButtonTextConfig = ({baseConfigType, ...props}: ButtonTextConfig): ButtonTextProps => {
  // Fails at once on an unknown preset, which would otherwise spread to nothing and draw a button
  // without its icon.
  if (!Object.hasOwn(presets, baseConfigType)) throw new Error();
  // `baseConfigType` has been taken out above, so it doesn't reach the button. `closeButton` with
  // `size: 's'` gives size `s` with the preset's cross icon.
  return useMemoizedButtonTextProps({...presets[baseConfigType], ...props});
};

/**
 * Only `false` has an `alignSelf` variant. It keeps the button as wide as its content in a column,
 * where a parent could otherwise stretch it.
 */
const stylesheet = createStyleSheet(theme => ({
  box: {
    ...theme.components.rowAI,
    justifyContent: 'center',
    variants: {
      size: {
        xs: {minHeight: BUTTON_TEXT_SIZE.xs},
        s: {minHeight: BUTTON_TEXT_SIZE.s},
        m: {minHeight: BUTTON_TEXT_SIZE.m},
        l: {minHeight: BUTTON_TEXT_SIZE.l},
      },
      left: generateContainerPaddingVariants('paddingLeft', theme),
      right: generateContainerPaddingVariants('paddingRight', theme),
      disableAlignSelf: {false: {alignSelf: 'flex-start'}},
    },
  },
  // This function and `right` are looked up as `styles[position]`, so their names must match the
  // values of `IconPosition`.
  left: (paddingLeft: number) => ({paddingLeft}),
  right: (paddingRight: number) => ({paddingRight}),
  content: {...theme.components.rowAI, flexShrink: 1},
  pressed: {opacity: 0.6},
  title: {flexShrink: 1, textAlign: 'center'},
  underlined: (textDecorationColor: string) => ({textDecorationLine: 'underline', textDecorationColor}),
}));
