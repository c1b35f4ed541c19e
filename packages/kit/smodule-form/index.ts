export {moduleId, publicFormApi} from './src/api';
export type {FormPath, LocalForm, ValidationError} from './src/local-form';
export {createForm, createYupValidationSchema, EValidationErrorTypes} from './src/local-form';
export type {
  FieldChange,
  FieldSubscription,
  FormErrors,
  FormInvoker,
  FormMsg,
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
export type {FieldRecord, FormFields, FormFlags, FormState, FormValues} from './src/state';
export type {FormSchema} from './src/validation';
