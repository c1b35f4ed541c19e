import type {AnswerType, Invoker, MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {FormValues} from './state';
import type {FormSchema} from './validation';

/** The error message of each invalid field, by field name. */
export type FormErrors = Readonly<Record<string, string>>;
/** The result of a validation: the values if all are valid, otherwise the errors. */
export type FormResult = Result<FormValues, FormErrors>;
export type FormInvoker = Invoker<FormResult>;

export type FieldChange = {readonly fieldName: string; readonly value: unknown};
export type FieldSubscription = {
  readonly moduleId: string;
  readonly resultMsg: AnswerType<FieldChange>;
  readonly fieldName: string;
};

export const msgs = m.messages({
  VALIDATE_FORM: m.payload<{readonly invoker?: FormInvoker}>(),
  UPDATE_VALUE: m.payload<{
    readonly fieldName: string;
    readonly value: unknown;
    readonly shouldValidate: boolean;
  }>(),
  UPDATE_VALUES: m.payload<{readonly fields: FormValues; readonly invoker?: FormInvoker}>(),
  FIELD_BLUR: m.payload<{readonly fieldName: string}>(),
  SUBSCRIBE_TO_FIELD: m.payload<FieldSubscription>(),
  UPDATE_SCHEMA: m.payload<{readonly schema: FormSchema; readonly invoker?: FormInvoker}>(),
  AUTH_STATE_CHANGED: m.payload<boolean>(),
});

export type FormMsg = MessageOf<typeof msgs>;

export const EMsgType = {
  VALIDATE_FORM: msgs.VALIDATE_FORM.type,
  UPDATE_VALUE: msgs.UPDATE_VALUE.type,
  UPDATE_VALUES: msgs.UPDATE_VALUES.type,
  FIELD_BLUR: msgs.FIELD_BLUR.type,
  SUBSCRIBE_TO_FIELD: msgs.SUBSCRIBE_TO_FIELD.type,
  UPDATE_SCHEMA: msgs.UPDATE_SCHEMA.type,
  AUTH_STATE_CHANGED: msgs.AUTH_STATE_CHANGED.type,
} as const;

export const makeValidateFormMsg = msgs.VALIDATE_FORM;
export const makeUpdateFieldValueMsg = (fieldName: string, value: unknown, shouldValidate: boolean) =>
  msgs.UPDATE_VALUE({fieldName, value, shouldValidate});
export const makeUpdateFieldsValuesMsg = (fields: FormValues, invoker?: FormInvoker) =>
  msgs.UPDATE_VALUES({fields, invoker});
export const makeOnFieldWasBlurredMsg = (fieldName: string) => msgs.FIELD_BLUR({fieldName});
export const makeSubscribeToFieldMsg = msgs.SUBSCRIBE_TO_FIELD;
export const makeUpdateSchemaMsg = msgs.UPDATE_SCHEMA;
