import type {ReadableSignal} from '@lmco/core-runtime';
import {createSignal, untrack} from '@lmco/core-runtime';
import type {ObjectSchema, Shape, ShapeOutput} from '@lmco/core-schema';
import {object} from '@lmco/core-schema';
import {getIn, setIn} from '@lmco/core-utils';
import {validateField} from './validation';

/** Whether the field is empty or its value breaks a rule. */
export const EValidationErrorTypes = {
  Required: 'required',
  Invalid: 'invalid',
} as const;

export type ValidationError = {
  readonly type: (typeof EValidationErrorTypes)[keyof typeof EValidationErrorTypes];
  readonly message: string;
};

/** The keys that lead to a value, from the outermost to the innermost. */
export type FormPath = readonly string[];

/** A form that belongs to a component and has no module instance. */
export type LocalForm<Values = Readonly<Record<string, unknown>>> = {
  readonly values: ReadableSignal<Partial<Values>>;
  readonly getValues: () => Partial<Values>;
  readonly getValue: (path: FormPath) => unknown;
  readonly changeValue: (path: FormPath, value: unknown) => void;
  /** Returns the errors by field, or an empty object if all fields are valid. */
  readonly validate: () => {readonly [Name in keyof Values]?: ValidationError};
};

const isMissing = (value: unknown): boolean => value === undefined || value === null || value === '';

/** Creates the schema of a form from the rules of its fields. */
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
