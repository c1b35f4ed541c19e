import type {AnySchema, ObjectSchema, Shape} from '@lmco/core-schema';
import {safeParse} from '@lmco/core-schema';

export type FormSchema = ObjectSchema<Shape>;

const messageOf = (schema: AnySchema, value: unknown): string | null => {
  const {error} = safeParse(schema, value);
  return error?.issues[0]?.message ?? null;
};

/** The message of the rule that a field's value breaks, or null. A field without a rule takes anything. */
export const validateField = (schema: FormSchema, fieldName: string, value: unknown): string | null => {
  const rule = Object.hasOwn(schema.shape, fieldName) ? schema.shape[fieldName] : undefined;
  if (rule === undefined) return null;
  const message = messageOf(rule, value);
  // Forms keep null for a field that nobody filled; for its rule that's a missing value.
  return message !== null && value === null && rule.takesMissing ? messageOf(rule, undefined) : message;
};
