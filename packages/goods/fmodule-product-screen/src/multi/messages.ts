import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ProductGroup} from '@lmco/smodule-products';
import type {LoadResult} from '../screen/messages';
import type {GroupsScrollX} from './state';

export type Variant = ProductGroup['values'][number];

type ProductGroupView = {readonly productSku: string; readonly data: readonly ProductGroup[]};

export type ProductChange = {
  readonly productId: number | string;
  readonly groupsScrollX: GroupsScrollX;
} & Partial<ProductGroupView & {readonly clickedItem: Variant}>;

export const msgs = m.messages({
  /** The variants became visible. */
  ON_PRODUCT_GROUP_VIEWED: m.payload<ProductGroupView>(),
  /** The customer selected a variant. */
  ON_PRODUCT_CHANGED: m.payload<ProductChange>(),
  SPAWNED_PRODUCT_SCREEN: m.payload<SpawnAnswer<number | string>>(),
  PRODUCT_SCREEN_LOADED: m.payload<LoadResult>(),
  DISPOSE_ALL_SCREENS: m.payload('void'),
  /** The visible data may be outdated, so it is loaded again. */
  renew: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const onProductGroupViewed = msgs.ON_PRODUCT_GROUP_VIEWED;
export const onProductChanged = msgs.ON_PRODUCT_CHANGED;
export const disposeAllScreens = msgs.DISPOSE_ALL_SCREENS;
