import type {DispatchEffect, Effects, MessageWatcher} from '@lmco/core-runtime';
import {EffectType, isSingleEffect} from '@lmco/core-runtime';
import {redact} from '@lmco/smodule-monitoring';

declare global {
  /**
   * Set this in the console to log the messages and effects of all modules whose id contains the text. ""
   * selects all modules.
   */
  var trace: string | undefined;
}

const MAX_TEXT_LENGTH = 600;

/** Leaves out the schema of a request, which would leave no space for the body. */
const omitSchema = (name: string, value: unknown) => (name === 'schema' ? undefined : value);

type TracedMessage = {readonly type?: unknown; readonly data?: unknown};

const describe = ({type, data}: TracedMessage): string => {
  const text = data === undefined ? '' : ` ${JSON.stringify(redact(data), omitSchema)}`;
  return `${type}${text.length > MAX_TEXT_LENGTH ? `${text.slice(0, MAX_TEXT_LENGTH)}…` : text}`;
};

const list = (effects: Effects): readonly string[] => {
  if (Array.isArray(effects)) return effects.flatMap(list);
  if (!isSingleEffect(effects)) return ['a function'];
  if (effects.type !== EffectType.DISPATCH) return [describe(effects)];
  const {id, msg} = effects.data as DispatchEffect['data'];
  return [`${id} ← ${describe(msg as TracedMessage)}`];
};

const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const toRecord = (value: unknown): unknown => (value instanceof Map ? Object.fromEntries(value) : value);

/** Returns the fields that differ, at any depth. */
const findChanges = (earlier: unknown, later: unknown): unknown => {
  const [before, after] = [toRecord(earlier), toRecord(later)];
  if (!isRecord(before) || !isRecord(after)) return after;
  const names = Object.keys({...before, ...after}).filter(name => before[name] !== after[name]);
  return Object.fromEntries(names.map(name => [name, findChanges(before[name], after[name])]));
};

const states = new Map<string, unknown>();

/** Logs a message, the effects that it caused (one per line), and what it changed in the module's state. */
export const traceMessage: MessageWatcher = (instanceId, message, [state, effects]) => {
  const before = states.get(instanceId);
  states.set(instanceId, state);
  if (globalThis.trace === undefined || !instanceId.includes(globalThis.trace)) return;
  // A class module can also run effects without a message.
  const messageText = message === undefined ? '' : ` ← ${describe(message as TracedMessage)}`;
  const lines = [instanceId + messageText, ...list(effects)];
  console.log(lines.join('\n  → '), redact(findChanges(before, state)));
};
