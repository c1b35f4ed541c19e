import type {ComponentRef, Ref} from 'react';
import {MaskedTextInput} from 'react-native-advanced-input-mask';
import type {MaskedInputView} from './masked-input.types';

/** Formats on the platform's side: no letter shows for a moment in the wrong place. */
export const MaskedInput: MaskedInputView = ({
  ref,
  isTailPrinted = true,
  accepted,
  onRefuse: _onRefuse,
  ...props
}) => (
  <MaskedTextInput
    autoCapitalize="none"
    {...props}
    ref={ref as Ref<ComponentRef<typeof MaskedTextInput>>}
    autocomplete={isTailPrinted}
    validationRegex={accepted?.source}
  />
);
