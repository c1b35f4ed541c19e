import type {Scope} from '@lmco/core-runtime';
import {BaseModule, createReaction, sharedOf, untrack, waitUntil} from '@lmco/core-runtime';
import {createSchemaStorage, createStorageSignal} from '@lmco/core-storage';
import {EUserIdState, getUserId, spawnOrGetUserIdStore} from '@lmco/smodule-auth';
import type {DraftItem} from './draft-record';
import {DraftItemSchema} from './draft-record';
import {CHECKOUT_DRAFT_KEY} from './keys';
import {securedStore} from './secured-store';

/** It belongs to one customer: whoever signs in or out begins without it. */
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
    // At a start the customer of the last run isn't known at once.
    await waitUntil(users, ({type}) => type === EUserIdState.Ready);
    let known = getUserId(untrack(users.state));
    // The session of whoever wrote it may have ended while the app was closed.
    const kept = untrack(item);
    if (kept && (kept.userId ?? null) !== known) item.set(null);
    createReaction(() => {
      const userId = getUserId(users.state.get());
      if (userId === known) return;
      known = userId;
      untrack(() => item.set(null));
    }, scope);
  });
  return item;
};

/** The one order that can be gone on with. */
export class CheckoutDraft extends BaseModule {
  static override readonly moduleName = 'daas-checkout-draft';

  static get shared(): CheckoutDraft {
    return sharedOf(CheckoutDraft);
  }

  readonly item = createDraftItemSignal(this.scope);
}

/** Keeps it for as long as the app runs. Its code comes by itself. */
export const makeSharedDaasV2 = () => ({
  id: 'shared-daas-v2',
  run: (resolve: () => void): void => {
    CheckoutDraft.shared.retain();
    resolve();
  },
});
