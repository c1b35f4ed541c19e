import * as z from '@lmco/core-schema';
import {decamelizeKeys} from '../packages/core/core-utils/src/key-case';

/** What a feature reads an answer by: a schema, or one with the name by which failures are reported. */
type Reader = z.AnySchema | {readonly shape: z.AnySchema};

type ReadBy<R> =
  R extends z.Schema<infer Out, boolean>
    ? Out
    : R extends {readonly shape: z.Schema<infer Out, boolean>}
      ? Out
      : never;

/** Several clients may read one answer: then it holds what each of them asks for. */
type ReadByAll<Rs extends readonly unknown[]> = Rs extends readonly [infer First, ...infer Others]
  ? ReadBy<First> & ReadByAll<Others>
  : unknown;

type Asked<R> = R extends readonly unknown[] ? ReadByAll<R> : ReadBy<R>;

type Constant<T> = unknown extends T
  ? T
  : T extends readonly (infer Item)[]
    ? readonly Constant<Item>[]
    : T extends object
      ? {readonly [Key in keyof T]: Constant<T[Key]>}
      : T;

type KeyOfAny<T> = T extends unknown ? keyof T : never;
type FieldOfAny<T, Key> = T extends unknown ? (Key extends keyof T ? T[Key] : never) : never;

/**
 * The type itself, where a field that nobody reads turns into an impossible one. Without it TypeScript lets a misspelt
 * optional field pass as soon as the record comes from a function.
 */
type Known<Given, Wanted> = unknown extends Wanted
  ? Given
  : Given extends readonly (infer Item)[]
    ? readonly Known<Item, Extract<Wanted, readonly unknown[]>[number]>[]
    : Given extends object
      ? {
          [Key in keyof Given]: Key extends KeyOfAny<Wanted>
            ? Known<Given[Key], FieldOfAny<Wanted, Key>>
            : never;
        }
      : Given;

type Fits<R, Given> = Given & Known<Given, Constant<Asked<R>>>;

const check = (reader: Reader, value: unknown) => {
  const schema = reader instanceof z.Schema ? reader : reader.shape;
  const {error} = z.safeParse(schema, value);
  if (error) throw new Error(`The app can't read this answer: ${error.message}`);
};

/**
 * Makes the answers that a feature reads by this schema: what doesn't fit doesn't compile. Features' schemas are named
 * by their type alone, `answerFor<typeof CardHttpSchema>()`: their code is made for the app and doesn't run here. A
 * schema that does is given as a value, and checks what is sent as well.
 */
export const answerFor =
  <R extends Reader | readonly Reader[]>(readers?: R) =>
  <Given extends Constant<Asked<R>>>(value: Fits<R, Given>): Given => {
    for (const reader of [readers ?? []].flat() as Reader[]) check(reader, value);
    return value;
  };

/** The same for clients that turn an answer's keys into camel case before they read it. */
export const answerInSnakeCaseFor =
  <R extends Reader | readonly Reader[]>(readers?: R) =>
  <Given extends Constant<Asked<R>>>(value: Fits<R, Given>): unknown =>
    decamelizeKeys(answerFor(readers)(value));
