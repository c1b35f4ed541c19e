import {createMemo} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {getIn} from '@lmco/core-utils';
import {useMemo} from 'react';
import type {FormPath, LocalForm} from '../local-form';

export type Controller<Value> = {
  readonly value: Value | undefined;
  readonly handleChange: (value: Value) => void;
};

/**
 * Binds one value of a form made by `createForm`. The component renders again only when this value changes.
 */
export const useController = <Value = string, Values = unknown>(
  form: LocalForm<Values>,
  path: FormPath,
): Controller<Value> => {
  const key = path.join('.');
  // Callers usually write the path inline, so it is a new array on each render.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key stands for the path
  const binding = useMemo(
    () => ({
      value: createMemo(() => getIn(form.values.get() as unknown, path) as Value | undefined),
      handleChange: (value: Value) => form.changeValue(path, value),
    }),
    [form, key],
  );
  const {state: value} = useSignal(binding.value);
  return {value, handleChange: binding.handleChange};
};
