import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ListEntity} from '@lmco/smodule-product-list-paginator';
import type {Product} from '@lmco/smodule-products';

/** What a list of goods knows of each entry; inserts between the goods have other fields. */
export type ShelfEntity = ListEntity & {
  readonly id?: string;
  readonly sku?: string;
  readonly storeId?: number | null;
  /** Nothing until they come. */
  readonly productBadges?: unknown;
  readonly packs?: number;
  readonly isAdded?: boolean;
};

export type ShelfProduct = Product & ShelfEntity & {readonly type: 'product'};

/** How the cards of a shelf of goods, its screen and its module talk to each other. */
export const msgs = m.messages({
  goBack: m.payload('void'),
  onCardPress: m.payload<{readonly entity?: Pick<ShelfEntity, 'id'> | undefined}>(),
  updateBadgesState: m.payload<{readonly badges: {readonly [sku: string]: unknown}}>(),
  shipmentUpdate: m.payload<{readonly ok: boolean; readonly storeId?: number}>(),
});
export type Msg = MessageOf<typeof msgs>;
export type BadgesMsg = ReturnType<typeof msgs.updateBadgesState>;
export type ShipmentMsg = ReturnType<typeof msgs.shipmentUpdate>;
