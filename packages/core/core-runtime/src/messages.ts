/** Any value can be a message. By convention it is a record with a type and optional data. */
export type Message<Type extends string = string, Data = unknown> = {
  readonly type: Type;
  readonly data?: Data;
};

declare const payloadOf: unique symbol;
declare const nothing: unique symbol;

/** Marks messages without data in a message set. */
export type Nothing = {readonly [nothing]: true};

/**
 * A message type that also knows the type of the message's data. An operation that answers later takes it as
 * the address for its answer, so TypeScript rejects an answer that the module can't handle.
 */
export type AnswerType<Data> = string & {readonly [payloadOf]: (data: Data) => void};

type Declaration<Data> = {readonly declares?: Data};
type Table = Readonly<Record<string, Declaration<unknown>>>;
type DataOf<D> = D extends Declaration<infer Data> ? Data : never;

export type Creator<Type extends string, Data> = ([Data] extends [Nothing]
  ? () => {readonly type: Type; readonly data?: undefined}
  : (data: Data) => {readonly type: Type; readonly data: Data}) & {
  readonly type: Type & AnswerType<Data extends Nothing ? unknown : Data>;
};

type TypeOf<Key extends string, Prefix extends string> = Prefix extends '' ? Key : `${Prefix}/${Key}`;

export type MessageSet<T extends Table, Prefix extends string> = {
  readonly [K in keyof T & string]: Creator<TypeOf<K, Prefix>, DataOf<T[K]>>;
};

/** The union of all messages that a message set can create. */
export type MessageOf<Set extends Readonly<Record<string, (...args: never[]) => unknown>>> = ReturnType<
  Set[keyof Set]
>;

function payload(kind: 'void'): Declaration<Nothing>;
function payload<Data>(): Declaration<Data>;
function payload(kind?: 'void'): unknown {
  return kind === 'void' ? NOTHING : ANYTHING;
}
const ANYTHING = {};
const NOTHING = {};

const messages = <const T extends Table, const Prefix extends string = ''>(
  table: T,
  prefix?: Prefix,
): MessageSet<T, Prefix> => {
  const set: Record<string, unknown> = {};
  for (const key of Object.keys(table)) {
    const type = prefix ? `${prefix}/${key}` : key;
    const create =
      table[key] === NOTHING
        ? // Ignores arguments: a button that gets the creator as `onPress` would pass the press event as data.
          () => ({type})
        : (data?: unknown) => (data === undefined ? {type} : {type, data});
    set[key] = Object.assign(create, {type});
  }
  return set as MessageSet<T, Prefix>;
};

export const m = {messages, payload};

/** The same builder under another name, for sets of effects. */
export const e = {effects: messages, payload};

/** Declares the data type of a message whose type is a plain string, such as an enum value. */
export const answerType = <Data>(type: string): AnswerType<Data> => type as AnswerType<Data>;

/** Wraps an answer that is meant for one part of the receiver's state, such as one row of a list. */
export type WrapperMessage<Type extends string = string, Static = unknown, Sub = unknown> = {
  readonly type: Type;
  readonly data: {readonly static?: Static; readonly subMsg: Sub};
};

/** Where an operation sends its answer later. */
export type Invoker<Data = never> = {
  readonly moduleId: string;
  readonly resultMsg: AnswerType<Data> | WrapperMessage;
};

const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null;

const fillInnermost = (wrapper: WrapperMessage, data: unknown): WrapperMessage => {
  const {subMsg} = wrapper.data;
  const filled = isRecord(subMsg) ? fillInnermost(subMsg as WrapperMessage, data) : {type: subMsg, data};
  return {...wrapper, data: {...wrapper.data, subMsg: filled}};
};

/**
 * Creates the message that carries an answer to its invoker. If `resultMsg` is a wrapper, the answer goes
 * inside it.
 */
export const makeInvokerMsg = <Data>(data: Data, invoker: Invoker<Data>): Message =>
  typeof invoker.resultMsg === 'string'
    ? {type: invoker.resultMsg, data}
    : fillInnermost(invoker.resultMsg as WrapperMessage, data);
