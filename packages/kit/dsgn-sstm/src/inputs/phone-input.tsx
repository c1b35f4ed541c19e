import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, type Ref} from 'react';
import {type TextInputProps, View} from 'react-native';
import {motion} from '../motion/motion';
import {MAX_FONT_SCALE} from '../text/text-by-style';
import {bareField} from './bare-field';
import {getFieldSemantics} from './field-semantics';
import {WITH_TIMING_CONFIG} from './label-motion';
import {applyMask, type Notation, parseMask} from './mask';
import {MaskedInput} from './masked-input';
import {type InputHandle, useTextField} from './use-text-field';

export type PhoneInputHandle = InputHandle;

const PREFIX = '+7 ';
const MASK = '+7 [*][00] [000]-[00]-[00]';
const notations: Notation[] = [{character: '*', characterSet: '9', isOptional: false}];
const mask = parseMask(MASK, notations);

/** Includes the invisible characters that phone numbers from an address book contain. */
const GAP = String.raw`[\s\u00a0\u200e\u200f\u202a-\u202e\u2066-\u2069().\-\u2010-\u2015]*`;
/**
 * Matches a Russian number, or the beginning of one, after the "+7" that is already in the input. Without
 * this check, the mask would pick the matching digits out of a foreign number and turn it into somebody
 * else's.
 */
const ACCEPTED = new RegExp(String.raw`^${GAP}(\+|(\+7${GAP})?((\+?7|8)${GAP})?(9(${GAP}\d){0,9}${GAP})?)$`);

const Box = motion.withStyleTransition(View, ['borderColor'], WITH_TIMING_CONFIG.duration);

export interface PhoneInputProps
  extends Pick<
    TextInputProps,
    | 'placeholder'
    | 'onFocus'
    | 'onBlur'
    | 'onSubmitEditing'
    | 'blurOnSubmit'
    | 'returnKeyType'
    | 'autoFocus'
    | 'accessibilityLabel'
    | 'accessibilityValue'
    | 'testID'
  > {
  ref?: Ref<PhoneInputHandle>;
  /** A Russian mobile number in any format. */
  value: string;
  /** Called with the ten digits of the number, or with fewer while it is incomplete. */
  onChangeText?: (digits: string) => void;
  /** Called when the pasted text isn't a Russian number. */
  onInvalidPaste?: () => void;
  isError?: boolean;
  height?: number;
  borderRadius?: number;
  backgroundColor?: string;
  focusedBorderColor?: string;
}

/**
 * An input for a Russian mobile number. It already contains "+7", and also accepts pasted numbers in other
 * formats.
 */
export const PhoneInput = memo<PhoneInputProps>(
  ({
    ref,
    value,
    onChangeText,
    onInvalidPaste,
    isError = false,
    height,
    borderRadius,
    backgroundColor,
    focusedBorderColor,
    onFocus,
    onBlur,
    ...props
  }) => {
    const {styles, theme} = useStyles(stylesheet);
    const field = useTextField({ref, value, onChangeText, onFocus, onBlur});
    const {text, extracted} = applyMask(mask, value);
    const {onChangeText: change, ...handlers} = field.handlers;
    const borderColor = field.isFocused ? focusedBorderColor : undefined;
    return (
      <Box
        style={[
          styles.box,
          height !== undefined && {height},
          borderRadius !== undefined && {borderRadius},
          backgroundColor !== undefined && {backgroundColor},
          field.isFocused && styles.focused,
          borderColor !== undefined && {borderColor},
          isError && styles.failed,
        ]}
      >
        <MaskedInput
          maxFontSizeMultiplier={MAX_FONT_SCALE}
          placeholderTextColor={theme.colors.text.textSecondary}
          keyboardType="phone-pad"
          autoComplete="tel"
          textContentType="telephoneNumber"
          {...props}
          {...handlers}
          {...getFieldSemantics(isError, undefined)}
          ref={field.input}
          mask={MASK}
          customNotations={notations}
          hasAutoSeparators={false}
          accepted={ACCEPTED}
          onChangeRejected={onInvalidPaste}
          value={text || (field.isFocused ? PREFIX : '')}
          onChangeText={(_, digits) => {
            // Phones also report changes that this component has made itself.
            if (digits !== extracted) change(digits);
          }}
          style={[styles.input, !text && !field.isFocused && styles.label]}
        />
      </Box>
    );
  },
);

const stylesheet = createStyleSheet(({paddings, roundings, typography, colors: {surface, text}}) => ({
  box: {
    height: 56,
    borderWidth: 1,
    borderColor: surface.surfaceAdditional,
    borderRadius: roundings.x6,
    backgroundColor: surface.surfacePrimary,
  },
  focused: {borderColor: surface.surfaceAccent},
  failed: {borderColor: surface.surfaceNegative},
  input: {
    ...typography.BodyLBold,
    // With an explicit line height, some phones don't centre the text vertically.
    lineHeight: undefined,
    flex: 1,
    paddingHorizontal: paddings.x6,
    paddingVertical: 0,
    ...bareField,
    color: text.textPrimary,
  },
  // The same font as in the other inputs.
  label: {...typography.BodyM, fontWeight: 'normal', lineHeight: undefined},
}));
