import type {Env, StateProvider, StateSource} from '@lmco/core-runtime';
import {createMemo} from '@lmco/core-runtime';
import {form} from './api';
import type {FieldRecord, FormFields, FormValues} from './state';
import {getFieldErrors, getFieldValues} from './update';

type FormId = string | null | undefined;

const fieldsFromEnv = (env: Pick<Env, 'state'>, formId: FormId): FormFields | undefined =>
  formId ? form.read(env, formId)?.data.fields : undefined;

export const getFormFieldFromEnv = <Value = unknown>(
  env: Pick<Env, 'state'>,
  formId: FormId,
  fieldName: string,
): FieldRecord<Value> | undefined =>
  fieldsFromEnv(env, formId)?.[fieldName] as FieldRecord<Value> | undefined;

/** Returns the value of every field by its name. */
export const getFormFieldsFromEnv = <Values extends FormValues = FormValues>(
  env: Pick<Env, 'state'>,
  formId: FormId,
): {readonly [Name in keyof Values]: Values[Name] | null} | undefined => {
  const fields = fieldsFromEnv(env, formId);
  return fields && (getFieldValues(fields) as Values);
};

/** Returns the error messages of the invalid fields. */
export const getFormErrorsFromEnv = (
  env: Pick<Env, 'state'>,
  formId: FormId,
): Readonly<Record<string, string>> | undefined => {
  const fields = fieldsFromEnv(env, formId);
  return fields && getFieldErrors(fields);
};

export const getFormFieldFromStateProvider = <Value = unknown>(
  formId: FormId,
  provider: StateSource,
  fieldName: string,
): FieldRecord<Value> | null | undefined => {
  if (!formId) return null;
  return form.read(provider, formId)?.data.fields[fieldName] as FieldRecord<Value> | undefined;
};

export const getFormFieldValueFromStateProvider = <Value = unknown>(
  formId: FormId,
  provider: StateSource,
  fieldName: string,
): Value | null | undefined => getFormFieldFromStateProvider<Value>(formId, provider, fieldName)?.value;

/** A selector or reaction that reads the field this way runs again only when this field changes. */
export const getMemoizedFormField = <Value = unknown>(
  formId: FormId,
  provider: StateProvider,
  fieldName: string,
): FieldRecord<Value> | null | undefined =>
  formId ? createMemo(() => getFormFieldFromStateProvider<Value>(formId, provider, fieldName)).get() : null;

export const getMemoizedFormFieldValue = <Value = unknown>(
  formId: FormId,
  provider: StateProvider,
  fieldName: string,
): Value | null | undefined =>
  formId
    ? createMemo(() => getFormFieldValueFromStateProvider<Value>(formId, provider, fieldName)).get()
    : null;
