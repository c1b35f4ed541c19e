import {Animated, type SharedValue, useSharedValue} from '@lmco/core-animation/views';
import {createStyleSheet, ShadowSize, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {memo, type ReactNode, type Ref} from 'react';
import {TextInput, type TextInputProps, View} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {t} from '../late-texts';
import {PressArea} from '../pressing/press-area';
import type {IconRecord} from '../text/lookups';
import {MAX_FONT_SCALE} from '../text/text-by-style';
import {useAnimatedShadow} from '../tokens/animated-shadow';
import {bareField} from './bare-field';
import {type InputHandle, useTextField} from './use-text-field';
import {shouldShowClearBtn} from './utilities';

/** The default scroll distance in points after which the header's shadow is fully visible. */
const SHADOW_OFFSET = 10;

export interface SearchFieldProps extends Omit<TextInputProps, 'style' | 'testID'> {
  ref?: Ref<InputHandle>;
  leftButton?: ReactNode;
  leftIcon?: IconRecord;
  hasClearButton?: boolean;
  clearBtnAccessibilityLabel?: string;
  onClear?: () => void;
  hasPaddings?: boolean;
  hasBackground?: boolean;
  /** Places the header below the phone's status bar. */
  useTopOffset?: boolean;
  /** The scroll offset of the content below the header. */
  scrollValue?: SharedValue<number>;
  shadowTriggerOffset?: number;
  prefixTestID?: string;
}

/** The search input in a screen's header. */
export const SearchField = memo<SearchFieldProps>(
  ({
    ref,
    leftButton,
    leftIcon,
    hasClearButton = false,
    clearBtnAccessibilityLabel = t('clear'),
    onClear,
    hasPaddings = true,
    hasBackground = false,
    useTopOffset: isBelowStatusBar = false,
    scrollValue,
    shadowTriggerOffset = SHADOW_OFFSET,
    prefixTestID,
    value,
    defaultValue,
    ...props
  }) => {
    const field = useTextField({ref, value, defaultValue, ...props});
    const {styles, theme} = useStyles(stylesheet, {
      hasBackground,
      useTopOffset: isBelowStatusBar,
      hasLeftButton: Boolean(leftButton),
      hasPaddings,
      isEmpty: field.text === '',
    });
    const clear = () => {
      field.handle.clear();
      field.handle.focus();
      onClear?.();
    };
    return (
      <View style={styles.wrapper}>
        <View style={styles.shadowWrapper}>
          <HeaderShadow
            hasBackground={hasBackground}
            scrollValue={scrollValue}
            distance={shadowTriggerOffset}
          />
        </View>
        <View style={styles.innerWrapper}>
          {leftButton}
          <View style={styles.capsule}>
            {leftIcon && (
              <View style={styles.iconWrapper}>
                <Icon color={theme.colors.text.textSecondary} {...leftIcon} />
              </View>
            )}
            <TextInput
              accessibilityLabel={props.placeholder}
              maxFontSizeMultiplier={MAX_FONT_SCALE}
              placeholderTextColor={theme.colors.text.textTertiary}
              returnKeyType="search"
              inputMode="search"
              autoCorrect={false}
              {...props}
              {...field.handlers}
              ref={field.input as Ref<TextInput>}
              value={field.text}
              style={styles.input}
              testID={combineTestID(prefixTestID, 'SearchInput')}
            />
            {hasClearButton && shouldShowClearBtn(field.text) && (
              <PressArea
                aria-label={clearBtnAccessibilityLabel}
                drawnHeight={16}
                onPress={clear}
                style={({pressed}) => [styles.clearWrapper, pressed && styles.pressed]}
                testID={combineTestID(prefixTestID, 'ClearButton')}
              >
                <Icon
                  name={IconNames.notificationCrossRound16}
                  size={16}
                  color={theme.colors.text.textTertiary}
                />
              </PressArea>
            )}
          </View>
        </View>
      </View>
    );
  },
);

/** With an explicit line height, iOS draws the text of an input too low. */
const ownLineHeight = process.env.EXPO_OS === 'ios' ? {lineHeight: undefined} : {};

interface HeaderShadowProps {
  hasBackground: boolean;
  scrollValue?: SharedValue<number>;
  distance: number;
}

const HeaderShadow = ({hasBackground, scrollValue, distance}: HeaderShadowProps) => {
  const {styles} = useStyles(stylesheet, {hasBackground});
  const atTop = useSharedValue(0);
  const shadow = useAnimatedShadow('Soft', ShadowSize.S, scrollValue ?? atTop, distance);
  return <Animated.View style={[styles.shadowHeader, shadow]} />;
};

const stylesheet = createStyleSheet(
  ({components, constants, paddings, roundings, typography, colors: {surface, text}}, {insets, screen}) => {
    const bottomCorners = {
      borderBottomLeftRadius: roundings.x12,
      borderBottomRightRadius: roundings.x12,
    };
    const background = {true: {backgroundColor: surface.surfacePrimary}, false: {}};
    return {
      wrapper: {
        width: '100%',
        maxWidth: screen.width,
        zIndex: 1,
        height: constants.headerHeight,
        ...bottomCorners,
        variants: {
          hasBackground: background,
          useTopOffset: {
            true: {height: constants.headerHeight + insets.top, paddingTop: insets.top + paddings.x2},
            false: {},
          },
        },
      },
      innerWrapper: {
        ...components.row,
        zIndex: 3,
        width: '100%',
        alignItems: 'flex-start',
        paddingRight: paddings.x8,
        paddingTop: paddings.x2,
        ...bottomCorners,
        variants: {
          hasBackground: background,
          hasLeftButton: {true: {paddingLeft: paddings.x4}, false: {paddingLeft: paddings.x8}},
          hasPaddings: {true: {}, false: {paddingLeft: 0, paddingRight: 0}},
        },
      },
      capsule: {
        ...components.rowAI,
        flexGrow: 1,
        flexShrink: 1,
        height: 40,
        paddingHorizontal: paddings.x6,
        borderRadius: roundings.x16,
        backgroundColor: surface.surfaceSolidSecondary,
      },
      iconWrapper: {marginRight: paddings.x4},
      input: {
        flexGrow: 1,
        flexShrink: 1,
        height: 40,
        paddingVertical: paddings.x4,
        ...bareField,
        color: text.textPrimary,
        // The placeholder is lighter than typed text, and looks like the one in `FakeSearchInput`.
        variants: {
          isEmpty: {
            true: {...typography.BodyM, ...ownLineHeight},
            false: {...typography.BodyLBold, ...ownLineHeight},
          },
        },
      },
      clearWrapper: {marginLeft: paddings.x4},
      pressed: {opacity: 0.6},
      shadowWrapper: {
        position: 'absolute',
        zIndex: -1,
        top: 0,
        bottom: -32,
        left: 0,
        right: 0,
        overflow: 'hidden',
        pointerEvents: 'none',
        variants: {useTopOffset: {true: {top: insets.top}, false: {}}},
      },
      shadowHeader: {height: constants.headerHeight, ...bottomCorners, variants: {hasBackground: background}},
    };
  },
);
