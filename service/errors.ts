import * as z from '@lmco/core-schema';
import {findMisspelt} from './spelling';

/** A refusal with the status and body that the client is to see; routes throw it. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body: object,
  ) {
    super(`${status}`);
  }
}

interface Reason {
  status: number;
  type: string;
  humanMessage: string;
  /** The field of the request that is to blame; "base" when it is the whole. */
  field?: string;
}

/** The form that most of the API uses. */
export const refuse = ({status, type, humanMessage, field = 'base'}: Reason) =>
  new Refusal(status, {
    errors: {[field]: humanMessage},
    errorMessages: [{type, code: status, field, message: type, humanMessage}],
  });

/** The short form of the subscription services. */
export const refuseShort = (status: number, error: string, humanMessage: string) =>
  new Refusal(status, {error, humanMessage, message: error});

/** The problem form of the newer services. */
export const refuseWithProblem = (
  status: number,
  type: string,
  title: string,
  invalidParams: readonly {name: string; reason: string}[] = [],
  detail?: string,
) => new Refusal(status, {type, title, status, detail, invalidParams});

export const notFound = (humanMessage = 'Ничего не нашлось') =>
  refuse({status: 404, type: 'not_found', humanMessage});

export const unauthorized = () =>
  refuse({status: 401, type: 'unauthorized', humanMessage: 'Войдите, чтобы продолжить'});

/** Reads a body or query by its schema; what doesn't fit is refused with 422 and the field's name. */
export const read = <S extends z.AnySchema>(
  schema: S,
  value: unknown,
  humanMessage = 'Проверьте данные и попробуйте ещё раз',
): z.infer<S> => {
  const misspelt = findMisspelt(schema, value);
  if (misspelt !== undefined) {
    throw refuse({
      status: 422,
      type: 'misspelt_field',
      humanMessage: `Поле «${misspelt}» пишется иначе`,
      field: misspelt,
    });
  }
  const result = z.safeParse(schema, value);
  if (result.success) return result.data;
  const field = result.error.issues[0]?.path.join('.') || 'base';
  throw refuse({status: 422, type: 'validation', humanMessage, field});
};
