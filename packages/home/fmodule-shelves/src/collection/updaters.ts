import type {Env, Update} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import {smoduleAdditionalOrderModuleId} from '@lmco/smodule-additional-order';
import {ProductActionSource} from '@lmco/smodule-analytics';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import {publicCustomInputApi} from '@lmco/smodule-product-custom-input';
import {convertToChunks} from '@lmco/smodule-product-list-paginator';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import {notifySubs} from '@lmco/utils-views';
import type {BadgesMsg, Msg, ShelfEntity, ShipmentMsg} from './messages';
import {msgs} from './messages';
import type {ProductsState, ShelfState} from './state';
import {getProductsData, getProductsOrAdsData, getProductsState, isSettled} from './state';

type Typed = {readonly type: string};

const findEntry = (state: ShelfState, id: string | undefined) => {
  const entries = getProductsOrAdsData(state) ?? [];
  const index = id === undefined ? -1 : entries.findIndex(entry => entry.id === id);
  return {index, entry: entries[index]};
};

export const isCommonMsg = ({type}: Typed): boolean =>
  type === msgs.goBack.type || type === msgs.onCardPress.type;

/** What every shelf of goods does alike: it goes back, and it opens the product that was pressed. */
export const commonUpdater = <State extends ShelfState>(message: Msg, state: State): Update<State> => {
  if (message.type === msgs.goBack.type) return pair(state, makeGoBackEffect());
  if (message.type !== msgs.onCardPress.type) return next(state);
  const {entity} = (message as ReturnType<typeof msgs.onCardPress>).data;
  const {index, entry: product} = findEntry(state, entity?.id);
  if (product?.type !== 'product') return next(state);
  return pair(
    state,
    publicProductOperationApi.navigateProducts({
      product,
      analyticParams: {index, source: ProductActionSource.CollectionShelf, sourceIdentifier: {empty: ''}},
    }),
  );
};

export const isCustomInputMsg = ({type}: Typed): boolean => type === msgs.onOpenCustomInput.type;

/** Opens the entry of an amount for the product whose quantity was pressed. */
export const customInputUpdater = <State extends ShelfState>(state: State, message: Msg): Update<State> => {
  if (!isCustomInputMsg(message)) return next(state);
  const {data} = message as ReturnType<typeof msgs.onOpenCustomInput>;
  const {entry: product} = findEntry(state, data.productId);
  if (product?.type !== 'product') return next(state);
  return pair(
    state,
    publicCustomInputApi.spawn({
      product,
      showProductInfo: false,
      analyticParams: {
        source: ProductActionSource.CollectionShelf,
        sourceType: 'listing',
        storeId: product.storeId,
        isFromProductQuantityBlock: true,
      },
    }),
  );
};

/** Changes the entities, puts them into rows anew and tells whoever shows them. */
const updateEntities = <State extends ShelfState>(
  state: State,
  change: (entity: ShelfEntity) => ShelfEntity,
): Update<State> => {
  const data = getProductsData(state);
  if (!data || !isSettled(state)) return next(state);
  const before = getProductsState(state);
  const entities = data.entities.map(change);
  const now = {
    ...before,
    products: {...before.products, data: {data: {...data, entities, chunks: convertToChunks(entities)}}},
  } as ProductsState;
  const changed = 'productsState' in state ? {...state, productsState: now} : {...state, ...now};
  return pair(changed, notifySubs(now));
};

const WITH_BADGES = new Set(['product', 'preReplacement', 'restaurant']);

/** Badges come after the goods, and once: those that an entry has stay. */
export const badgesUpdate = <State extends ShelfState>(
  state: State,
  {data: {badges}}: BadgesMsg,
): Update<State> =>
  updateEntities(state, entity => {
    const isOfGoods = 'productsState' in state || WITH_BADGES.has(entity.type);
    const found = entity.sku !== undefined && badges[entity.sku];
    return isOfGoods && entity.productBadges === null && found ? {...entity, productBadges: found} : entity;
  });

/** The part of the cart that came from a store has changed as a whole: none of its goods count as added any more. */
export const shipmentChangeUpdater = <State extends ShelfState>(
  state: State,
  env: Pick<Env, 'state'>,
  {data: {ok, storeId}}: ShipmentMsg,
): Update<State> => {
  const isAddingToOrder = env.state.get(smoduleAdditionalOrderModuleId)?.isMergeFlow === true;
  if (!ok || isAddingToOrder) return next(state);
  const ofStore = new Set(
    (getProductsOrAdsData(state) ?? []).flatMap(entry =>
      entry.type === 'product' && entry.storeId === storeId ? entry.id : [],
    ),
  );
  return updateEntities(state, entity =>
    entity.id !== undefined && ofStore.has(entity.id) ? {...entity, packs: 0, isAdded: false} : entity,
  );
};
