import type {Scope} from '@lmco/core-runtime';
import {BaseModule, createReaction, getSharedInstance, untrack, waitUntil} from '@lmco/core-runtime';
import {createSchemaStorage, createStorageSignal} from '@lmco/core-storage';
import {EUserIdState, getUserId, spawnOrGetUserIdStore} from '@lmco/smodule-auth';
import type {DraftItem} from './draft-record';
import {DraftItemSchema} from './draft-record';
import {CHECKOUT_DRAFT_KEY} from './keys';
import {securedStore} from './secured-store';

/** The draft belongs to one customer, so it is deleted when they sign in or out. */
export const createDraftItemSignal = (scope: Scope) => {
  const item = createStorageSignal<DraftItem | null>({
    storage: createSchemaStorage<DraftItem | null>({
      storageKey: CHECKOUT_DRAFT_KEY,
      schema: DraftItemSchema,
      storageApi: securedStore,
    }),
    initialValue: null,
    scope,
  });
  void item.initStorage().then(async () => {
    const users = spawnOrGetUserIdStore();
    // After a start, it takes a moment until the customer of the last session is known.
    await waitUntil(users, ({type}) => type === EUserIdState.Ready);
    let currentUserId = getUserId(untrack(users.state));
    // The session of the draft's owner may have ended while the app was closed.
    const storedDraft = untrack(item);
    if (storedDraft && (storedDraft.userId ?? null) !== currentUserId) item.set(null);
    createReaction(() => {
      const userId = getUserId(users.state.get());
      if (userId === currentUserId) return;
      currentUserId = userId;
      untrack(() => item.set(null));
    }, scope);
  });
  return item;
};

/** The only unfinished order that the customer can continue. */
export class CheckoutDraft extends BaseModule {
  static override readonly moduleName = 'daas-checkout-draft';

  static get shared(): CheckoutDraft {
    return getSharedInstance(CheckoutDraft);
  }

  readonly item = createDraftItemSignal(this.scope);
}

/** Start task of the app. It keeps the draft in memory as long as the app runs. */
export const makeSharedDaasV2 = () => ({
  id: 'shared-daas-v2',
  run: (resolve: () => void): void => {
    CheckoutDraft.shared.retain();
    resolve();
  },
});
