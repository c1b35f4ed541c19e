import type {Effects} from '@lmco/core-runtime';
import {answerType, parseJSON, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeDeleteItemEffect, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {msgs} from './messages';
import {MarksHttpSchema} from './server';
import type {State} from './state';
import {EStateType, isReadable, listsOf} from './state';

const KEY = 'favorites';

const StoredSchema = z.object({
  /** Waits for whoever signs in next; all else is only for the customer who has pressed it. */
  isOfGuest: z.boolean(),
  lists: z.nullable(MarksHttpSchema.shape),
  changes: z.array(z.object({sku: z.string(), isIn: z.boolean(), wishlistId: z.optional(z.string())})),
});
type Stored = z.infer<typeof StoredSchema>;

export const readStored = (): Effects =>
  makeGetItemEffect({key: KEY, resultMsgType: answerType(msgs.storedReceived.type)});

export const forgetStored = (): Effects => makeDeleteItemEffect({key: KEY});

/** Hearts are there with the next start at once, and what the service hasn't heard yet outlives the app. */
export const store = (state: State): Effects => {
  const stored = {
    isOfGuest: state.type === EStateType.UNAUTHORIZED,
    lists: isReadable(state) ? listsOf(state) : null,
    changes: state.data.changes
      .filter(({isDone}) => !isDone)
      .map(({sku, isIn, wishlistId}) => ({sku, isIn, wishlistId})),
  };
  return makeSetItemEffect({key: KEY, item: stringifyJSON(stored)});
};

/** What another version has left, or somebody's hand has spoilt, counts as nothing. */
export const parseStored = (text: string | null): Stored => {
  const json = parseJSON(text ?? 'null');
  const stored = json.ok ? z.safeParse(StoredSchema, json.success) : undefined;
  return stored?.success ? stored.data : {isOfGuest: true, lists: null, changes: []};
};
