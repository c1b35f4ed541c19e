import type {AnswerType, Effects} from '@lmco/core-runtime';
import {answerType, e, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {StoredText} from '@lmco/core-storage';
import {msgs} from './messages';
import {MarksHttpSchema} from './server';
import type {Place, State} from './state';
import {EStateType, isReadable, isSamePlace, listsOf} from './state';

export const storeEffects = e.effects(
  {
    getItem: e.payload<{readonly resultMsgType: AnswerType<StoredText>}>(),
    /** Leaves alone what other tabs of the browser have stored. */
    setItem: e.payload<{readonly item: string}>(),
    deleteItem: e.payload('void'),
  },
  'smodule-favorites',
);

const StoredSchema = z.object({
  /** Waits for whoever signs in next; all else is only for the customer who has pressed it. */
  isOfGuest: z.boolean(),
  lists: z.nullable(MarksHttpSchema.shape),
  changes: z.array(z.object({sku: z.string(), isIn: z.boolean(), wishlistId: z.optional(z.string())})),
});
export type Stored = z.infer<typeof StoredSchema>;

export const readStored = (): Effects =>
  storeEffects.getItem({resultMsgType: answerType(msgs.storedReceived.type)});

export const forgetStored = (): Effects => storeEffects.deleteItem();

/** Hearts are there with the next start at once, and what the service hasn't heard yet outlives the app. */
export const store = (state: State): Effects => {
  const stored = {
    isOfGuest: state.type === EStateType.UNAUTHORIZED,
    lists: isReadable(state) ? listsOf(state) : null,
    changes: state.data.changes
      .filter(({isDone}) => !isDone)
      .map(({sku, isIn, wishlistId}) => ({sku, isIn, wishlistId})),
  };
  return storeEffects.setItem({item: stringifyJSON(stored)});
};

/** What another version has left, or somebody's hand has spoilt, counts as nothing. */
export const parseStored = (text: string | null): Stored =>
  z.readJSON(StoredSchema, text) ?? {isOfGuest: true, lists: null, changes: []};

/**
 * What is to be stored in place of `there`. Changes there that this tab doesn't know were made in another one: it may be
 * closed before the service has heard of them.
 */
export const joinStored = (there: Stored, known: Stored['changes'], own: Stored): Stored => {
  const isOfOthers = (change: Place): boolean =>
    !known.some(one => isSamePlace(one, change) && one.isIn === change.isIn) &&
    !own.changes.some(one => isSamePlace(one, change));
  const others = there.isOfGuest === own.isOfGuest ? there.changes.filter(isOfOthers) : [];
  return {...own, changes: [...others, ...own.changes]};
};
