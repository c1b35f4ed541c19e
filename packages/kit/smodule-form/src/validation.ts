import type {AnySchema, ObjectSchema, Shape} from '@lmco/core-schema';
import {safeParse} from '@lmco/core-schema';

export type FormSchema = ObjectSchema<Shape>;

const getErrorMessage = (schema: AnySchema, value: unknown): string | null => {
  const {error} = safeParse(schema, value);
  return error?.issues[0]?.message ?? null;
};

/**
 * Returns the message of the rule that the value breaks, or null. A field without a rule accepts anything.
 */
export const validateField = (schema: FormSchema, fieldName: string, value: unknown): string | null => {
  const rule = Object.hasOwn(schema.shape, fieldName) ? schema.shape[fieldName] : undefined;
  if (rule === undefined) return null;
  const message = getErrorMessage(rule, value);
  // Forms store null for an empty field, but optional rules expect undefined.
  return message !== null && value === null && rule.acceptsMissing
    ? getErrorMessage(rule, undefined)
    : message;
};
