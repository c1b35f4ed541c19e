import {createMemo} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {useMemo} from 'react';
import {form as formModule} from '../api';
import {makeOnFieldWasBlurredMsg, makeUpdateFieldValueMsg} from '../messages';
import type {FieldRecord} from '../state';
import {UNKNOWN_FIELD} from '../state';

export type BoundField<Value = unknown> = {
  readonly field: FieldRecord<Value>;
  readonly changeValue: (value: Value) => void;
  readonly handleBlur: () => void;
};

/**
 * Binds one field of a running form. Changes are dispatched synchronously, so the input never lags behind.
 */
export const useField = <Value = unknown>(formInstanceId: string, fieldName: string): BoundField<Value> => {
  const form = useMemo(() => {
    const handle = formModule.find(formInstanceId);
    if (!handle) throw new Error(`here is no form with instance id = ${formInstanceId}`);
    return handle;
  }, [formInstanceId]);
  const fieldSignal = useMemo(
    () => createMemo(() => form.state.get().data.fields[fieldName] ?? UNKNOWN_FIELD),
    [form, fieldName],
  );
  const {state: field} = useSignal(fieldSignal);
  const handlers = useMemo(
    () => ({
      changeValue: (value: Value) => form.syncDispatch(makeUpdateFieldValueMsg(fieldName, value, false)),
      handleBlur: () => form.syncDispatch(makeOnFieldWasBlurredMsg(fieldName)),
    }),
    [form, fieldName],
  );
  return {field: field as FieldRecord<Value>, ...handlers};
};
