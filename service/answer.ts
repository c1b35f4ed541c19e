import * as z from '@lmco/core-schema';
import {decamelizeKeys} from '../packages/core/core-utils/src/key-case';

/** The schema of a response, alone or with the name that its errors are reported under. */
type ResponseSchema = z.AnySchema | {readonly shape: z.AnySchema};

type ParsedBy<R> =
  R extends z.Schema<infer Out, boolean>
    ? Out
    : R extends {readonly shape: z.Schema<infer Out, boolean>}
      ? Out
      : never;

/** If several clients read the same response, it must have the fields of all of them. */
type ParsedByAll<Rs extends readonly unknown[]> = Rs extends readonly [infer First, ...infer Others]
  ? ParsedBy<First> & ParsedByAll<Others>
  : unknown;

type ParsedResponse<R> = R extends readonly unknown[] ? ParsedByAll<R> : ParsedBy<R>;

type DeepReadonly<T> = unknown extends T
  ? T
  : T extends readonly (infer Item)[]
    ? readonly DeepReadonly<Item>[]
    : T extends object
      ? {readonly [Key in keyof T]: DeepReadonly<T[Key]>}
      : T;

type KeyOfAny<T> = T extends unknown ? keyof T : never;
type FieldOfAny<T, Key> = T extends unknown ? (Key extends keyof T ? T[Key] : never) : never;

/**
 * The given type, with every field that no client reads made impossible. Without it, TypeScript accepts a
 * misspelt optional field if the record comes from a function.
 */
type WithoutUnreadFields<Given, Wanted> = unknown extends Wanted
  ? Given
  : Given extends readonly (infer Item)[]
    ? readonly WithoutUnreadFields<Item, Extract<Wanted, readonly unknown[]>[number]>[]
    : Given extends object
      ? {
          [Key in keyof Given]: Key extends KeyOfAny<Wanted>
            ? WithoutUnreadFields<Given[Key], FieldOfAny<Wanted, Key>>
            : never;
        }
      : Given;

type MatchingResponse<R, Given> = Given & WithoutUnreadFields<Given, DeepReadonly<ParsedResponse<R>>>;

const assertValidResponse = (reader: ResponseSchema, value: unknown) => {
  const schema = reader instanceof z.Schema ? reader : reader.shape;
  const {error} = z.safeParse(schema, value);
  if (error) throw new Error(`The app can't read this answer: ${error.message}`);
};

/**
 * Makes responses that a feature reads with this schema: a response that doesn't match doesn't compile. The
 * schema of a feature is passed only as a type, `answerFor<typeof CardHttpSchema>()`, because the feature's
 * code is built for the app and doesn't run here. A schema that does run here is passed as a value, and also
 * validates each response.
 */
export const answerFor =
  <R extends ResponseSchema | readonly ResponseSchema[]>(readers?: R) =>
  <Given extends DeepReadonly<ParsedResponse<R>>>(value: MatchingResponse<R, Given>): Given => {
    for (const reader of [readers ?? []].flat() as ResponseSchema[]) assertValidResponse(reader, value);
    return value;
  };

/** The same for clients that convert the keys of a response to camel case before they read it. */
export const answerInSnakeCaseFor =
  <R extends ResponseSchema | readonly ResponseSchema[]>(readers?: R) =>
  <Given extends DeepReadonly<ParsedResponse<R>>>(value: MatchingResponse<R, Given>): unknown =>
    decamelizeKeys(answerFor(readers)(value));
