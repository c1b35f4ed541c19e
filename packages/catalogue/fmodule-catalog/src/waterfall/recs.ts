import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicApiBlockRecommendations, RecommendationsBlockPlace} from '@lmco/fmodule-recommendations';
import {publicApiAllRecommendations, type SeenRecommendations} from '@lmco/fmodule-recommendations-all';
import {publicAdditionalOrderApi} from '@lmco/smodule-additional-order';
import {EProductSourceType, ProductActionSource} from '@lmco/smodule-analytics';
import {publicFavoritesApi} from '@lmco/smodule-favorites';
import {RecommendationsPlace} from '@lmco/smodule-recommendations';
import {ETaxonsState} from '@lmco/smodule-taxons';
import type {State} from '../catalog/state';
import type {CatalogFlags} from '../ids';
import {t} from '../texts';
import type {PressedProduct, RecsMsg, RecsProduct} from './messages';
import {recsMsgs} from './messages';

/** Recommended products below the categories. */
export type RecsState = {
  /** Instances of the recommended shelves and of the list below them. */
  readonly blocksId?: string | undefined;
  readonly listId?: string | undefined;
  readonly products: readonly RecsProduct[];
  readonly isStarted?: boolean;
};

type RecsEnv = Env<CatalogFlags>;

const end = (instanceModuleId: string | undefined): Effects =>
  instanceModuleId ? makeDisposeEffect({instanceModuleId}) : none();

export const disposeRecs = ({recs: {blocksId, listId}}: State): Effects => [end(blocksId), end(listId)];

const startList = ({storeId}: State): Effects =>
  storeId === undefined
    ? none()
    : publicApiAllRecommendations.spawnRecommendations(
        {place: RecommendationsPlace.Catalog, storeId, isCombinedBlocks: true, isFromSeeAllPage: false},
        recsMsgs.SPAWN_RECS_ALL_MODULE.type,
        storeId,
      );

const startBlocks = ({storeId}: State): Effects =>
  storeId === undefined
    ? none()
    : publicApiBlockRecommendations.spawnBlockRecommendationsEffect(
        {place: RecommendationsBlockPlace.Catalog, storeId},
        recsMsgs.SPAWN_RECS_MODULE.type,
        storeId,
      );

/** The list is below the shelves, so it loads after them. Otherwise the screen would jump. */
const subscribeToBlocks = (blocksId: string, {id}: RecsEnv): Effects =>
  publicApiBlockRecommendations.subscribeToLoadState(id, recsMsgs.LOADED_RECS_BLOCK.type, blocksId);

/**
 * Starts the recommendations after the categories have loaded. Only the layout with large cards shows them.
 */
export const startRecs = (state: State): Update<State> =>
  state.isWaterfall && state.taxonsStateType === ETaxonsState.Loaded && !state.recs.isStarted
    ? pair(withRecs(state, {isStarted: true}), startBlocks(state))
    : next(state);

const withRecs = (state: State, recs: Partial<RecsState>): State => ({
  ...state,
  recs: {...state.recs, ...recs},
});

/** Passes actions on a recommended product to the list's own instance. */
const forwardToList =
  <Data>(makeEffects: (listId: string, data: Data) => Effects) =>
  (state: State, data: Data): Update<State> => {
    const {listId} = state.recs;
    return listId ? pair(state, makeEffects(listId, data)) : next(state);
  };

const add = forwardToList(publicApiAllRecommendations.addRecommendation);

/** Adds the product to an order that is already placed, which opens a separate bottom sheet. */
const addToPlacedOrder = (state: State, {product, index}: PressedProduct): Update<State> =>
  pair(
    state,
    publicAdditionalOrderApi.addProduct({
      product,
      analyticsParams: {
        source: ProductActionSource.category,
        sourceType: EProductSourceType.Listing,
        index,
      },
      adultNotification: t('snackbar.alcoNotification'),
    }),
  );

export const recsMsgsUpdaters = makeUpdate<State, RecsMsg, RecsEnv>({
  SPAWN_RECS_MODULE: (state, answer, env) => {
    const blocksId = answer.ok ? answer.instanceId : undefined;
    // Another store was chosen in the meantime.
    if (answer.extra !== state.storeId) return pair(state, end(blocksId));
    return blocksId
      ? pair(withRecs(state, {blocksId}), [end(state.recs.blocksId), subscribeToBlocks(blocksId, env)])
      : pair(state, startList(state));
  },
  // The list starts even if there are no shelves.
  LOADED_RECS_BLOCK: state => (state.recs.listId ? next(state) : pair(state, startList(state))),
  SPAWN_RECS_ALL_MODULE: (state, answer, env) => {
    if (!answer.ok) return next(state);
    const {instanceId: listId, extra: storeId} = answer;
    // Another store was chosen in the meantime.
    if (storeId !== undefined && storeId !== state.storeId) return pair(state, end(listId));
    return pair(withRecs(state, {listId}), [
      end(state.recs.listId),
      publicApiAllRecommendations.subscribeToLoadState(env.id, recsMsgs.UPDATE_RECS_ALL_MODULE.type, listId),
    ]);
  },
  UPDATE_RECS_ALL_MODULE: (state, {products}) => next(withRecs(state, {products})),
  // The shelves and the list keep their products until the new ones have loaded.
  REFRESH_RECS_PRODUCTS: (state, _, env) => {
    const {blocksId, listId} = state.recs;
    const refreshBlocks = blocksId ? publicApiBlockRecommendations.refresh(blocksId) : none();
    if (listId) return pair(state, [refreshBlocks, publicApiAllRecommendations.refresh(listId)]);
    return pair(state, [refreshBlocks, blocksId ? subscribeToBlocks(blocksId, env) : startList(state)]);
  },

  LOAD_MORE_RECS: forwardToList(publicApiAllRecommendations.loadMore),
  ON_VIEW_PRODUCT_RECS: forwardToList((listId, seen: SeenRecommendations) => [
    publicApiAllRecommendations.viewBlockRecs(listId),
    publicApiAllRecommendations.viewItemChange(listId, seen),
  ]),
  ON_PRESS_PRODUCT_RECS: forwardToList(publicApiAllRecommendations.openRecommendation),
  REMOVE_PRODUCT_RECS: forwardToList(publicApiAllRecommendations.removeRecommendation),
  ADD_PRODUCT_RECS: (state, pressed) =>
    state.isAdditionalOrderFlow ? addToPlacedOrder(state, pressed) : add(state, pressed),
  ON_LIKE_PRODUCT_RECS: (state, {product}) =>
    pair(
      state,
      publicFavoritesApi.toggleFavorites(product, {
        source: ProductActionSource.category,
        sourceType: EProductSourceType.Listing,
      }),
    ),
});
