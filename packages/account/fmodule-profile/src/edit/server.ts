import * as z from '@lmco/core-schema';
import type {Errors, FieldName} from './form';

const Refusal = z.object({errors: z.record(z.string(), z.unknown())});

const fields: Readonly<Record<string, FieldName>> = {
  first_name: 'firstName',
  last_name: 'lastName',
  email: 'email',
  bdate: 'birthday',
};

/** Returns the errors of single fields. The server names a field "user.bdate" or "bdate". */
export const readFieldErrors = (body: string): Errors => {
  const refusal = z.readJSON(Refusal, body);
  return Object.fromEntries(
    Object.entries(refusal?.errors ?? {}).flatMap(([path, text]) => {
      const field = fields[path.split('.').at(-1) ?? ''];
      return field && typeof text === 'string' ? [[field, text]] : [];
    }),
  );
};
