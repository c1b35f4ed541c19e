export {createAdapter} from '@lmco/core-utils';
export type {FieldHandlers, FieldTriple, FormFieldProps} from './src/views/form-field';
export {createFormField} from './src/views/form-field';
export {useFormHolderContext} from './src/views/holder';
export type {ScrollWrapperProps} from './src/views/input-scroll';
export {ScrollProvider, ScrollWrapper, useInputScrollView} from './src/views/input-scroll';
export type {MaterialInputOptions} from './src/views/material-input';
export {materialInput} from './src/views/material-input';
export {useScrollHandler, useScrollProviderRef} from './src/views/scroll-target';
export type {ScrollToFieldAnchorProps} from './src/views/scroll-to-field';
export {
  ScrollToFieldAnchor,
  ScrollToFieldProvider,
  useRegisterField,
  useScrollToField,
} from './src/views/scroll-to-field';
export type {Controller} from './src/views/use-controller';
export {useController} from './src/views/use-controller';
export type {BoundField} from './src/views/use-field';
export {useField} from './src/views/use-field';
