import type {ReadableSignal} from '@lmco/core-runtime';
import {createSignal, untrack} from '@lmco/core-runtime';
import type {ObjectSchema, Shape, ShapeOutput} from '@lmco/core-schema';
import {object} from '@lmco/core-schema';
import {getIn, setIn} from '@lmco/core-utils';
import {validateField} from './validation';

/** What is wrong with a field: nothing is in it, or something that its rule doesn't take. */
export const EValidationErrorTypes = {
  Required: 'required',
  Invalid: 'invalid',
} as const;

export type ValidationError = {
  readonly type: (typeof EValidationErrorTypes)[keyof typeof EValidationErrorTypes];
  readonly message: string;
};

/** The keys that lead to a value, from the outside in. */
export type FormPath = readonly string[];

/** A form that lives inside a view, without an instance of its own. */
export type LocalForm<Values = Readonly<Record<string, unknown>>> = {
  readonly values: ReadableSignal<Partial<Values>>;
  readonly getValues: () => Partial<Values>;
  readonly getValue: (path: FormPath) => unknown;
  readonly changeValue: (path: FormPath, value: unknown) => void;
  /** The mistakes by field; an empty record when there are none. */
  readonly validate: () => {readonly [Name in keyof Values]?: ValidationError};
};

const isMissing = (value: unknown): boolean => value === undefined || value === null || value === '';

/** The schema of a form out of the rules of its fields. */
export const createYupValidationSchema = <const S extends Shape>(fields: S): ObjectSchema<S> =>
  object(fields);

export const createForm = <S extends Shape>(schema: ObjectSchema<S>): LocalForm<ShapeOutput<S>> => {
  type Values = Partial<ShapeOutput<S>>;
  const values = createSignal<Values>({});
  const getValues = () => untrack(values);
  return {
    values,
    getValues,
    getValue: path => getIn(getValues() as unknown, path),
    changeValue: (path, value) => values.update(all => setIn(all as unknown, path, value as never) as Values),
    validate: () => {
      const errors: Record<string, ValidationError> = {};
      for (const name of Object.keys(schema.shape)) {
        const value = getIn(getValues() as unknown, [name]) ?? null;
        const message = validateField(schema, name, value);
        if (message === null) continue;
        const type = isMissing(value) ? EValidationErrorTypes.Required : EValidationErrorTypes.Invalid;
        errors[name] = {type, message};
      }
      return errors as {[Name in keyof ShapeOutput<S>]?: ValidationError};
    },
  };
};
