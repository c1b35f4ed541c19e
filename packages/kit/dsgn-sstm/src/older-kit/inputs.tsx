import {typography} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import type {Ref} from 'react';
import {StyleSheet, TextInput, type TextInputProps} from 'react-native';
import type {Notation} from '../inputs/mask';
import {MaskedInput} from '../inputs/masked-input';
import {Colors, ESize} from '../tokens/older-kit';
import {Block, type BlockProps} from './boxes';
import {OlderTypography} from './typography';

export interface OlderInputProps extends TextInputProps {
  ref?: Ref<TextInput>;
  mask?: string;
  customNotations?: Notation[];
}

/** A native input, or a masked one if `mask` is set. */
export const OlderInput = ({mask, customNotations, testID, ref, ...props}: OlderInputProps) =>
  mask ? (
    <MaskedInput
      {...props}
      {...testProps(testID, 'Input')}
      ref={ref as Ref<never>}
      mask={mask}
      customNotations={customNotations}
    />
  ) : (
    <TextInput {...props} {...testProps(testID, 'Input')} ref={ref} />
  );

export const InputContainer = ({style, ...props}: BlockProps) => (
  <Block {...props} style={[styles.container, style]} />
);

/** Shown before the typed text. */
export const InputPrefix = ({style, ...props}: React.ComponentProps<typeof OlderTypography.Body>) => (
  <OlderTypography.Body {...props} textAlign="center" style={[styles.prefix, style]} />
);

export const StyledInput = ({style, ...props}: OlderInputProps) => (
  <OlderInput {...props} style={[styles.input, style]} />
);

const styles = StyleSheet.create({
  container: {minHeight: ESize.s48},
  prefix: {alignItems: 'center', justifyContent: 'center'},
  input: {...typography.BodyM, padding: 0, flex: 1, alignItems: 'center', color: Colors.black100},
});
