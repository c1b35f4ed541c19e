import type {Env, MessageOf} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';

/** What the shop's page reads of a store's category tree. */
export type TaxonsHolderState = {
  readonly data: ReadonlyMap<
    number | string,
    {readonly type: string; readonly data: {readonly promotedTaxons?: readonly {readonly id: number}[]}}
  >;
};

const msgs = m.messages({
  addSubscriber: m.payload<{readonly moduleId: string; readonly resultMsg: string}>(),
  removeSubscriber: m.payload<{readonly moduleId: string}>(),
  setTaxonsLoading: m.payload<{readonly storeId: number}>(),
});

// Awaits its feature: smodule-taxons itself. Until it runs nobody keeps the categories of stores.
const taxons = singleModule<MessageOf<typeof msgs>, TaxonsHolderState>('taxons', 'smodule');
export const instId = taxons.id;

export const publicApi = {
  subscribe: (moduleId: string, resultMsg: string) => taxons.send(msgs.addSubscriber({moduleId, resultMsg})),
  unsubscribe: (moduleId: string) => taxons.send(msgs.removeSubscriber({moduleId})),
  /** Says that whoever calls is about to bring this store's categories. */
  setTaxonsLoading: (storeId: number) => taxons.send(msgs.setTaxonsLoading({storeId})),
};

export const getTaxonsHolderState = (env: Pick<Env, 'state'>): TaxonsHolderState | undefined =>
  taxons.read(env);
