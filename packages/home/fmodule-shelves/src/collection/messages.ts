import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ListEntity} from '@lmco/smodule-product-list-paginator';
import type {ItemsNews} from '@lmco/smodule-product-operations';
import type {CartLine, Product} from '@lmco/smodule-products';
import type {FlatListProps} from 'react-native';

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

type ProductPress = {readonly productId: string};
type ItemsInSight = Parameters<NonNullable<FlatListProps<ShelfEntity>['onViewableItemsChanged']>>[0];

/** How the cards of a shelf of goods, its screen and its module talk to each other. */
export const msgs = m.messages({
  refresh: m.payload('void'),
  restart: m.payload('void'),
  loadMore: m.payload('void'),
  receiveEntities: m.payload<{readonly entities: readonly ShelfEntity[]}>(),
  goBack: m.payload('void'),

  onPlusPress: m.payload<ProductPress>(),
  onMinusPress: m.payload<ProductPress>(),
  /** What the cart of the older kind says of its goods. */
  lineItemsUpdate: m.payload<{readonly lineItems: readonly CartLine[]}>(),
  cartItemsUpdated: m.payload<{readonly itemSelectors: ItemsNews['changed']}>(),
  shipmentUpdate: m.payload<{readonly ok: boolean; readonly storeId?: number}>(),
  orderChanged: m.payload<{readonly order: unknown}>(),
  favoritesUpdate: m.payload('void'),
  adultUpdate: m.payload<{readonly isAgeConfirmed: boolean}>(),
  syncCurrentOrder: m.payload('void'),

  onCardPress: m.payload<{readonly entity?: Pick<ShelfEntity, 'id'> | undefined}>(),
  toggleFavorites: m.payload<ProductPress>(),
  addSubscriber: m.payload<{readonly moduleId: string; readonly msg: string}>(),
  spawnBadgesModule: m.payload<{readonly productSkus: readonly string[]}>(),
  updateBadgesState: m.payload<{readonly badges: {readonly [sku: string]: unknown}}>(),

  onViewableItemChanged: m.payload<{
    readonly viewableItems: ItemsInSight['viewableItems'];
    readonly changes: ItemsInSight['changed'];
  }>(),
  productCategoryViewed: m.payload<{readonly taxonId: number}>(),
  /** The name of an error. */
  monitorError: m.payload<string>(),
  /** The customer wants to type an amount. */
  onOpenCustomInput: m.payload<ProductPress>(),
  onStoreChange: m.payload<{readonly storeId: number}>(),
  finishStoreChange: m.payload<{readonly ok: boolean}>(),
  onViewableItemChangedStores: m.payload<ItemsInSight>(),
});
export type Msg = MessageOf<typeof msgs>;
export type BadgesMsg = ReturnType<typeof msgs.updateBadgesState>;
export type ShipmentMsg = ReturnType<typeof msgs.shipmentUpdate>;
