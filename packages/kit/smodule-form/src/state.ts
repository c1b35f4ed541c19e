import type {FormSchema} from './validation';

export type FormValues = Readonly<Record<string, unknown>>;

export type FieldRecord<Value = unknown> = {
  readonly value: Value | null;
  readonly initialValue: Value | null;
  readonly previousValue?: Value | null;
  /** The person has been in the field and left it. */
  readonly isTouched: boolean;
  readonly isDirty: boolean;
  readonly isValid: boolean;
  readonly errorMsg: string | null;
};

export type FormFields = Readonly<Record<string, FieldRecord>>;

export type FieldSubscriber = {
  readonly moduleId: string;
  readonly resultMsg: string;
  readonly fieldName: string;
};

export type FormState = {
  readonly data: {readonly fields: FormFields};
  readonly schema: FormSchema;
  readonly subscribers: readonly FieldSubscriber[];
};

export type FormFlags = {
  /** One entry for each field, with its rules. */
  readonly formSchema: FormSchema;
  readonly initialValues: FormValues;
  /** Set for forms that people fill without signing in. */
  readonly availableForUnauthorized?: boolean;
};

/** What stands for a field that the form doesn't know yet. */
export const UNKNOWN_FIELD: FieldRecord = {
  value: null,
  initialValue: null,
  isTouched: false,
  isDirty: false,
  isValid: true,
  errorMsg: null,
};

export const makeField = (value: unknown): FieldRecord => ({
  ...UNKNOWN_FIELD,
  value: value ?? null,
  initialValue: value ?? null,
});
