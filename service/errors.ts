import * as z from '@lmco/core-schema';
import {findMisspelt} from './spelling';

/** An error response with the status and body for the client. Routes throw it. */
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
  /** The invalid field of the request, or "base" for the whole request. */
  field?: string;
}

/** The error format that most of the API uses. */
export const refuse = ({status, type, humanMessage, field = 'base'}: Reason) =>
  new Refusal(status, {
    errors: {[field]: humanMessage},
    errorMessages: [{type, code: status, field, message: type, humanMessage}],
  });

/** The short error format of the subscription API. */
export const refuseShort = (status: number, error: string, humanMessage: string) =>
  new Refusal(status, {error, humanMessage, message: error});

/** The error format of the newer APIs, with a title and the invalid parameters. */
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

/**
 * Parses a body or query by its schema. If it doesn't match, the response is a 422 with the name of the
 * field.
 */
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
