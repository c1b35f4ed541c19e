export {moduleId, publicFormApi} from './src/api';
export type {LocalForm} from './src/local-form';
export {createForm, createYupValidationSchema, EValidationErrorTypes} from './src/local-form';
export type {
  FieldChange,
  FormErrors,
  FormResult,
} from './src/messages';
export {
  EMsgType,
  makeOnFieldWasBlurredMsg,
  makeSubscribeToFieldMsg,
  makeUpdateFieldsValuesMsg,
  makeUpdateFieldValueMsg,
  makeUpdateSchemaMsg,
  makeValidateFormMsg,
} from './src/messages';
export {
  getFormErrorsFromEnv,
  getFormFieldFromEnv,
  getFormFieldFromStateProvider,
  getFormFieldsFromEnv,
  getFormFieldValueFromStateProvider,
  getMemoizedFormField,
  getMemoizedFormFieldValue,
} from './src/selectors';
export type {FormFlags, FormValues} from './src/state';
