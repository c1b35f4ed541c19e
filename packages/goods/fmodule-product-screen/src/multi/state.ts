/** How far each row of variants is scrolled, by the key of its group. */
export type GroupsScrollX = Readonly<Record<string, number>>;

type ProductId = number | string;
type InstanceIds = Readonly<Record<string, string>>;

export type State = {
  readonly currentProductId: ProductId;
  /** The variant that was selected last, while it is loading. */
  readonly nextProductId?: ProductId | undefined;
  /** Module instances by product id. */
  readonly productScreenInstanceIds: InstanceIds;
  /** The same for products that are still loading. */
  readonly loadingInstanceIds: InstanceIds;
  readonly productScreenGroupsScrollX?: GroupsScrollX | undefined;
};

const without = (ids: InstanceIds, productId: ProductId): InstanceIds => {
  const {[productId]: _gone, ...others} = ids;
  return others;
};

/** Compares ids as text, because they are numbers in routes and strings in records. */
export const isSameProduct = (one: ProductId | undefined, other: ProductId): boolean =>
  one !== undefined && String(one) === String(other);

export const updateInitState = (currentProductId: ProductId): State => ({
  currentProductId,
  productScreenInstanceIds: {},
  loadingInstanceIds: {},
});

export const updateNextProductId = (
  state: State,
  nextProductId?: ProductId,
  productScreenGroupsScrollX?: GroupsScrollX,
): State => ({...state, nextProductId, productScreenGroupsScrollX});

export const updateCurrentProductId = (
  state: State,
  currentProductId: ProductId,
  productScreenGroupsScrollX?: GroupsScrollX,
): State => ({...state, currentProductId, productScreenGroupsScrollX, nextProductId: undefined});

export const updateProductScreenSpawned = (
  state: State,
  productId: ProductId,
  instanceId: string,
): State => ({...state, loadingInstanceIds: {...state.loadingInstanceIds, [productId]: instanceId}});

/** Shows the loaded variant only if it was selected last. Others are kept until they are selected again. */
export const updateNewProductScreenCreated = (
  state: State,
  productId: ProductId,
  instanceId: string,
): State => {
  const created: State = {
    ...state,
    loadingInstanceIds: without(state.loadingInstanceIds, productId),
    productScreenInstanceIds: {...state.productScreenInstanceIds, [productId]: instanceId},
  };
  return isSameProduct(state.nextProductId, productId)
    ? {...created, currentProductId: productId, nextProductId: undefined}
    : created;
};

export const updateProductScreenDestroyed = (state: State, productId: ProductId): State => ({
  ...state,
  loadingInstanceIds: without(state.loadingInstanceIds, productId),
  productScreenInstanceIds: without(state.productScreenInstanceIds, productId),
  nextProductId: isSameProduct(state.nextProductId, productId) ? undefined : state.nextProductId,
});

export const selectCurrentProductId = ({currentProductId}: State) => currentProductId;
export const selectNextProductId = ({nextProductId}: State) => nextProductId;
export const selectProductScreenGroupsScrollX = (state: State) => state.productScreenGroupsScrollX;
export const selectProductScreenInstanceById = (state: State, productId?: ProductId): string | undefined =>
  productId === undefined ? undefined : state.productScreenInstanceIds[productId];

/** The first product is shown even while it is loading. */
export const selectShownInstanceId = (state: State): string | undefined =>
  selectProductScreenInstanceById(state, state.currentProductId) ??
  state.loadingInstanceIds[state.currentProductId];
