import type {AnswerType, Effects} from '@lmco/core-runtime';
import {answerType, e, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {StoredText} from '@lmco/core-storage';
import {msgs} from './messages';
import {MarksHttpSchema} from './server';
import type {ListMembership, State} from './state';
import {EStateType, getStoredLists, hasLists, isSameMembership} from './state';

export const storeEffects = e.effects(
  {
    getItem: e.payload<{readonly resultMsgType: AnswerType<StoredText>}>(),
    /** Keeps what other browser tabs have stored. */
    setItem: e.payload<{readonly item: string}>(),
    deleteItem: e.payload('void'),
  },
  'smodule-favorites',
);

const StoredSchema = z.object({
  /**
   * A guest's changes wait for the customer who signs in next. All others are only for the customer who made
   * them.
   */
  isOfGuest: z.boolean(),
  lists: z.nullable(MarksHttpSchema.shape),
  changes: z.array(z.object({sku: z.string(), isIn: z.boolean(), wishlistId: z.optional(z.string())})),
});
export type Stored = z.infer<typeof StoredSchema>;

export const requestStored = (): Effects =>
  storeEffects.getItem({resultMsgType: answerType(msgs.storedDataReceived.type)});

export const deleteStored = (): Effects => storeEffects.deleteItem();

/**
 * Stores the likes, so that they are there at the next start, and the changes that the server hasn't received
 * yet.
 */
export const store = (state: State): Effects => {
  const stored = {
    isOfGuest: state.type === EStateType.UNAUTHORIZED,
    lists: hasLists(state) ? getStoredLists(state) : null,
    changes: state.data.changes
      .filter(({isSaved}) => !isSaved)
      .map(({sku, isIn, wishlistId}) => ({sku, isIn, wishlistId})),
  };
  return storeEffects.setItem({item: stringifyJSON(stored)});
};

/** Data from another version, or damaged data, counts as empty. */
export const parseStored = (text: string | null): Stored =>
  z.readJSON(StoredSchema, text) ?? {isOfGuest: true, lists: null, changes: []};

/**
 * What to store instead of `there`. Stored changes that this browser tab doesn't know were made in another
 * one, which may be closed before the server has received them.
 */
export const mergeStored = (there: Stored, known: Stored['changes'], own: Stored): Stored => {
  const isOfOthers = (change: ListMembership): boolean =>
    !known.some(one => isSameMembership(one, change) && one.isIn === change.isIn) &&
    !own.changes.some(one => isSameMembership(one, change));
  const others = there.isOfGuest === own.isOfGuest ? there.changes.filter(isOfOthers) : [];
  return {...own, changes: [...others, ...own.changes]};
};
