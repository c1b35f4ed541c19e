import type {FormSchema} from './validation';

export type FormValues = Readonly<Record<string, unknown>>;

export type FieldRecord<Value = unknown> = {
  readonly value: Value | null;
  readonly initialValue: Value | null;
  readonly previousValue?: Value | null;
  /** Whether the customer has focused the field and left it. */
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
  /** The validation rules, one entry for each field. */
  readonly formSchema: FormSchema;
  readonly initialValues: FormValues;
  /** Whether customers who aren't signed in can fill the form. If so, it isn't cleared on sign-out. */
  readonly availableForUnauthorized?: boolean;
};

/** Used for a field that the form doesn't have yet. */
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
