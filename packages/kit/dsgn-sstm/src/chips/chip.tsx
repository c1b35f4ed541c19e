import {type TextColorToken, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import type {LayoutChangeEvent} from 'react-native';
import {Icon} from '../icons/icon';
import {getReaderProps, type ReaderProps} from '../pressing/reader-props';
import type {IconRecord} from '../text/lookups';
import {LabelTypoMapper, type LabelWeight} from '../text/lookups';
import {PlainText} from '../text/text-by-style';
import {Capsule, type ChipType, CounterWrapper, IconWrapper, TextWrapper} from './capsule';
import {type ChipSize, DEFAULT_COUNTER_COLOR} from './sizes';

export interface ChipProps extends ReaderProps {
  label?: string | {text: string; style?: LabelWeight};
  size?: ChipSize;
  type?: ChipType;
  isActive?: boolean;
  isDisabled?: boolean;
  leftIcon?: IconRecord;
  rightIcon?: IconRecord;
  counter?: {value: number | string; color?: TextColorToken; style?: LabelWeight};
  /** Shown on a second line. */
  description?: string;
  maxWidth?: number;
  onPress?: () => void;
  onLongPress?: () => void;
  onPressOut?: () => void;
  onLayout?: (event: LayoutChangeEvent) => void;
  prefixTestID?: string;
}

const ICON_SIZE = 16;

/** These roles are valid only inside a system menu. Here the chips are buttons, some of them with a state. */
const getRole = (role: ReaderProps['accessibilityRole']) =>
  role === 'togglebutton' || role === 'menuitem' ? 'button' : role;

export const Chip = memo<ChipProps>(
  ({
    label = '',
    size = 'm',
    type = 'secondaryFill',
    isActive = false,
    isDisabled = false,
    leftIcon,
    rightIcon,
    counter,
    description,
    maxWidth,
    onPress,
    onLongPress,
    onPressOut,
    onLayout,
    prefixTestID,
    ...reader
  }) => {
    const {theme} = useStyles();
    const colors = theme.colors.text;
    const {text, style: weight = 'regular'} = typeof label === 'string' ? {text: label} : label;
    const isOnDark = isActive && type === 'secondaryFill';
    const color = isOnDark ? colors.onDarkTextPrimary : colors.textPrimary;
    const quietColor = isOnDark
      ? colors.onDarkTextSecondary
      : colors[counter?.color ?? DEFAULT_COUNTER_COLOR];
    const typoSize = size === 's' ? 's' : 'm';
    const renderIcon = (icon: IconRecord | undefined, iconPosition: 'left' | 'right') =>
      icon && (
        <IconWrapper iconPosition={iconPosition} isNeedMargin={text !== ''}>
          <Icon size={ICON_SIZE} {...icon} color={isOnDark ? color : (icon.color ?? color)} />
        </IconWrapper>
      );
    return (
      <Capsule
        {...getReaderProps({...reader, accessibilityRole: getRole(reader.accessibilityRole)})}
        size={size}
        type={type}
        isActive={isActive}
        isDisabled={isDisabled}
        hasAddition={Boolean(leftIcon || rightIcon || counter)}
        maxWidth={maxWidth}
        onPress={() => onPress?.()}
        onLongPress={onLongPress}
        onPressOut={onPressOut}
        onLayout={onLayout}
        testID={combineTestID(prefixTestID, 'Chip')}
      >
        {renderIcon(leftIcon, 'left')}
        <TextWrapper isNeedCenter>
          <PlainText style={[LabelTypoMapper[typoSize][weight], {color}]} numberOfLines={1}>
            {text}
          </PlainText>
          {description ? (
            <PlainText style={[LabelTypoMapper.s[weight], {color: quietColor}]} numberOfLines={1}>
              {description}
            </PlainText>
          ) : null}
        </TextWrapper>
        {counter && (
          <CounterWrapper usePadding={text !== ''}>
            <PlainText
              style={[LabelTypoMapper[typoSize][counter.style ?? 'regular'], {color: quietColor}]}
              numberOfLines={1}
            >
              {counter.value}
            </PlainText>
          </CounterWrapper>
        )}
        {renderIcon(rightIcon, 'right')}
      </Capsule>
    );
  },
);
