import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {ReactNode} from 'react';
import {useMemo} from 'react';
import {type StyleProp, type TextProps, type TextStyle, View, type ViewProps} from 'react-native';
import {motion} from '../motion/motion';
import {PressArea, type PressAreaProps} from '../pressing/press-area';
import {PlainText} from '../text/text-by-style';
import {bareField} from './bare-field';
import {LABEL_HEIGHT, WITH_TIMING_CONFIG} from './label-motion';
import {
  getContainerMinHeight,
  getInputBackgroundColor,
  getInputBottomPadding,
  getInputTopPadding,
  getPrimaryInputPadding,
  type InputSize,
  type InputType,
} from './sizes';

const GlidingView = motion.withStyleTransition(View, ['borderColor'], WITH_TIMING_CONFIG.duration);
const GlidingText = motion.withStyleTransition(PlainText, ['transform'], WITH_TIMING_CONFIG.duration);

interface ContainerProps extends ViewProps {
  editable: boolean;
  type: InputType;
}

/** The box of an input. */
export const Container = ({editable, type, style, ...props}: ContainerProps) => {
  const {styles, theme} = useStyles(inputSheet, {isOutline: type === 'outline'});
  const backgroundColor = getInputBackgroundColor(type, editable, theme);
  return <GlidingView {...props} style={[styles.container, style, {backgroundColor}]} />;
};

interface PlaceholderProps extends Omit<TextProps, 'style'> {
  error?: boolean;
  editable: boolean;
  style?: StyleProp<TextStyle>;
}

/** The floating label. Hidden from screen readers, because the input has the same label. */
export const Placeholder = ({error, editable, style, ...props}: PlaceholderProps) => {
  const {styles} = useStyles(inputSheet, {editableOrError: error ? 'error' : editable});
  return (
    <GlidingText
      numberOfLines={1}
      {...props}
      accessible={false}
      aria-hidden
      style={[style, styles.placeholder]}
    />
  );
};

interface PlaceholderContainerProps extends ViewProps {
  size: InputSize;
  type: InputType;
}

/** Contains the label while it is inside the input. */
export const PlaceholderContainer = ({size, type, style, ...props}: PlaceholderContainerProps) => {
  const {styles, theme} = useStyles(inputSheet);
  const padding = getPrimaryInputPadding(theme, size);
  return (
    <View
      {...props}
      pointerEvents="none"
      style={[
        styles.placeholderContainer,
        {
          height: getContainerMinHeight(size),
          paddingLeft: type === 'outline' ? padding : 0,
          paddingRight: padding,
        },
        style,
      ]}
    />
  );
};

interface IconContainerProps extends Omit<PressAreaProps, 'style' | 'isDisabled'> {
  size: InputSize;
  /** Uses the layout of one of several actions. */
  isAction?: boolean;
  disabled?: boolean;
  activeOpacity?: number;
  children?: ReactNode;
}

export const IconContainer = ({
  size,
  isAction = false,
  disabled = false,
  activeOpacity = 0.6,
  ...props
}: IconContainerProps) => {
  const {styles} = useStyles(inputSheet, {size});
  return (
    <PressArea
      {...props}
      isDisabled={disabled}
      drawnHeight={24}
      style={({pressed}) => [
        isAction ? styles.actionContainer : styles.iconContainer,
        pressed && {opacity: activeOpacity},
      ]}
    />
  );
};

interface InputStyleOptions {
  inputSize: InputSize;
  type: InputType;
  /** Whether a label moves above the text. */
  hasPlaceholder: boolean;
  variant?: 'regular' | 'bold';
}

export const useInputGetStyle = ({inputSize, type, hasPlaceholder, variant}: InputStyleOptions) => {
  const {styles, theme} = useStyles(inputSheet);
  return useMemo((): StyleProp<TextStyle> => {
    const {TextM, TextMBold} = theme.deprecatedTypography;
    const padding = getPrimaryInputPadding(theme, inputSize);
    return [
      variant === 'regular' ? TextM : TextMBold,
      styles.inputComponent,
      {
        paddingLeft: type === 'outline' ? padding : 0,
        paddingRight: padding,
        paddingTop: getInputTopPadding(theme, inputSize, hasPlaceholder),
        paddingBottom: getInputBottomPadding(theme, inputSize, hasPlaceholder),
      },
    ];
  }, [inputSize, type, hasPlaceholder, variant, styles, theme]);
};

export const inputSheet = createStyleSheet(
  ({components, paddings, deprecatedTypography: {TextM, BodyXs, TextXs}, colors: {text, surface}}) => {
    const textColors = {
      true: {color: text.textSecondary},
      false: {color: text.textTertiary},
      error: {color: text.textNegative},
    };
    return {
      container: {
        ...components.row,
        borderColor: surface.surfaceAdditional,
        borderBottomWidth: 1,
        variants: {
          isOutline: {
            true: {borderWidth: 1, borderRadius: paddings.x6},
            false: {borderRadius: 0},
          },
        },
      },
      unframed: {borderColor: 'transparent'},
      focused: {borderColor: surface.surfaceAccent},
      failed: {borderColor: surface.surfaceNegative},
      inputContainer: {...components.row, flex: 1},
      inputComponent: {
        flex: 1,
        borderColor: 'transparent',
        ...bareField,
        color: text.textPrimary,
        textAlignVertical: 'top',
      },
      openEnded: {paddingRight: 0},
      disabledText: {color: text.textTertiary},
      placeholderContainer: {position: 'absolute', left: 0, right: 0, top: 0, justifyContent: 'center'},
      placeholder: {
        ...TextM,
        lineHeight: LABEL_HEIGHT,
        alignSelf: 'flex-start',
        transformOrigin: 'left top',
        variants: {editableOrError: textColors},
      },
      inputLabel: {...BodyXs, marginBottom: paddings.x1, variants: {editableOrError: textColors}},
      helper: {...TextXs, marginTop: paddings.x1, variants: {editableOrError: textColors}},
      iconContainer: {
        alignItems: 'flex-start',
        justifyContent: 'center',
        minHeight: 24,
        variants: {
          size: {
            l: {height: 40, marginRight: paddings.x6, marginTop: paddings.x4},
            m: {height: 40, marginRight: paddings.x6, marginTop: paddings.x2},
            s: {marginRight: paddings.x4, marginTop: paddings.x4},
          },
        },
      },
      actionContainer: {
        alignItems: 'flex-start',
        justifyContent: 'center',
        minHeight: 24,
        variants: {
          size: {
            l: {height: 34, marginRight: paddings.x6},
            m: {height: 40, marginRight: paddings.x6, marginTop: paddings.x2},
            s: {marginRight: paddings.x4, marginTop: paddings.x4},
          },
        },
      },
      actionsContainer: {
        ...components.rowAI,
        alignSelf: 'stretch',
        gap: paddings.x6,
        marginRight: paddings.x6,
      },
      actionRow: components.rowAI,
      actionDivider: {width: 1, height: 24, backgroundColor: surface.surfaceSolidTertiary},
      placeholderSpacer: {height: paddings.x12},
    };
  },
);
