import {createStyleSheet, type Theme, useStyles} from '@lmco/core-theme';
import {combineTestID, testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import {type IconName, IconNames} from '../icons/names';
import {PressArea} from '../pressing/press-area';
import {PlainText} from '../text/text-by-style';
import {
  computeIllustrationColor,
  computeTypoStyle,
  type IllustrationColor,
  type SelectTextStyle,
} from './styles';

interface State {
  isError?: boolean;
  isDisabled?: boolean;
}

interface ContentProps extends State {
  value?: string;
  labelText?: string;
  isLabelAlwaysVisible?: boolean;
  size: SelectSize;
  typoStyle: Theme['deprecatedTypography']['TextM'];
  textColors: Theme['colors']['text'];
  testID?: string;
}

const getTextColor = ({isError, isDisabled}: State, textColors: Theme['colors']['text']) => {
  if (isDisabled) return textColors.textTertiary;
  return isError ? textColors.textNegative : textColors.textPrimary;
};

const Content = memo<ContentProps>(
  ({value, labelText, isLabelAlwaysVisible, size, typoStyle, textColors, testID, ...state}) => {
    const hasBoth = Boolean(value) && isLabelAlwaysVisible && size !== 's';
    const {styles} = useStyles(stylesheet, {hasBoth});
    const color = {color: getTextColor(state, textColors)};
    return (
      <View style={styles.content}>
        {(!value || hasBoth) && (
          <PlainText style={[styles.label, color]} numberOfLines={1}>
            {labelText}
          </PlainText>
        )}
        {value ? (
          <PlainText style={[typoStyle, color]} numberOfLines={1} testID={testID}>
            {value}
          </PlainText>
        ) : null}
      </View>
    );
  },
);

interface SelectedIconProps {
  selectedIcon: 'up' | 'down';
  isDisabled: boolean;
  textColors: Theme['colors']['text'];
}

const SelectedIcon = ({selectedIcon, isDisabled, textColors}: SelectedIconProps) => (
  <Icon
    name={selectedIcon === 'up' ? IconNames.chevronsChevronUp16 : IconNames.chevronsChevronDown16}
    size={16}
    color={isDisabled ? textColors.textTertiary : textColors.textSecondary}
  />
);

export type SelectSize = 's' | 'm' | 'l';

export interface SelectProps extends State {
  value?: string;
  labelText?: string;
  /** Keeps the label above the value. Ignored in the smallest size, which has no space for it. */
  isLabelAlwaysVisible?: boolean;
  size?: SelectSize;
  selectedIcon?: 'up' | 'down' | 'hidden';
  borderRadius?: 'round';
  textStyle?: SelectTextStyle;
  illustration?: IconName;
  illustrationColor?: IllustrationColor;
  /** If missing, the field is read-only. */
  onPress?: () => void;
  prefixTestID?: string;
}

/** Shows the selected value. The parent must show the options. */
export const Select = memo<SelectProps>(
  ({
    value,
    labelText,
    isLabelAlwaysVisible = false,
    size = 'm',
    isError = false,
    isDisabled = false,
    selectedIcon = 'down',
    borderRadius,
    textStyle,
    illustration,
    illustrationColor,
    onPress,
    prefixTestID,
  }) => {
    const {styles, theme} = useStyles(stylesheet, {
      size,
      isRound: borderRadius === 'round',
      isIllustrationVisible: illustration !== undefined,
    });
    const textColors = theme.colors.text;
    const content = (
      <>
        {illustration && (
          <Icon name={illustration} color={computeIllustrationColor(textColors, illustrationColor)} />
        )}
        <Content
          value={value}
          labelText={labelText}
          isLabelAlwaysVisible={isLabelAlwaysVisible}
          size={size}
          typoStyle={computeTypoStyle(theme, textStyle)}
          textColors={textColors}
          isError={isError}
          isDisabled={isDisabled}
          testID={combineTestID(prefixTestID, 'select', 'value')}
        />
      </>
    );
    const chevron = selectedIcon !== 'hidden' && (
      <View style={styles.chevron}>
        <SelectedIcon selectedIcon={selectedIcon} isDisabled={isDisabled} textColors={textColors} />
      </View>
    );
    if (!onPress) {
      return (
        <View {...testProps(prefixTestID, 'select')} style={styles.container}>
          {content}
          {chevron}
        </View>
      );
    }
    return (
      <PressArea
        {...testProps(prefixTestID, 'select')}
        aria-label={value ? [labelText, value].filter(Boolean).join(', ') : labelText}
        aria-expanded={selectedIcon === 'up'}
        isDisabled={isDisabled}
        drawnHeight={size === 's' ? 32 : undefined}
        onPress={() => onPress()}
        style={({pressed}) => [styles.container, pressed && styles.pressed]}
      >
        {content}
        {chevron}
      </PressArea>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, roundings, typography, colors: {surface}}) => ({
  container: {
    ...components.rowAI,
    minWidth: 80,
    gap: paddings.x4,
    backgroundColor: surface.surfaceSolidSecondary,
    // Always there but transparent, so that the layout doesn't shift when it gets a colour.
    borderWidth: 1,
    borderColor: 'transparent',
    paddingRight: paddings.x8 - 1,
    variants: {
      size: {s: {minHeight: 32}, m: {minHeight: 48}, l: {minHeight: 56}},
      isIllustrationVisible: {
        true: {paddingLeft: paddings.x4 - 1},
        false: {paddingLeft: paddings.x8 - 1},
      },
      isRound: {true: {borderRadius: roundings.Rounded}, false: {borderRadius: roundings.x6}},
    },
  },
  pressed: {borderColor: surface.surfaceAccent},
  content: {flexShrink: 1},
  label: {
    ...typography.BodyM,
    variants: {hasBoth: {true: {paddingVertical: 1, opacity: 0.7}, false: {paddingVertical: paddings.x1}}},
  },
  chevron: {marginLeft: 'auto', paddingLeft: paddings.x6 - paddings.x4},
}));
