import * as z from '@lmco/core-schema';
import {EMAIL} from '@lmco/core-utils';
import {t} from '../texts';

const PHONE_DIGITS = 11;

export const formValidators = {
  /** "3а" is valid: it starts with a number, and the courier understands it. */
  optionalNumber: z.optional(
    z
      .string()
      .check(
        z.refine(
          text => text.trim() === '' || !Number.isNaN(Number.parseInt(text, 10)),
          t('errors.notNumberField'),
        ),
      ),
  ),
  phone: z
    .string()
    .check(z.refine(text => text.replace(/\D/g, '').length >= PHONE_DIGITS, t('errors.invalidPhone'))),
  email: z
    .string()
    .check(text =>
      text.trim() === ''
        ? t('errors.emailEmpty')
        : EMAIL.test(text.trim())
          ? undefined
          : t('errors.invalidEmail'),
    ),
};

/** Returns the error text, or undefined if the value is valid. */
export const getValidationError = (schema: z.Schema<unknown, boolean>, value: string): string | undefined => {
  const {error} = z.safeParse(schema, value);
  return error?.issues[0]?.message;
};
