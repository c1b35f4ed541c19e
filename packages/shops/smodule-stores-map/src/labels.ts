import type {StoreDTO} from '@lmco/smodule-stores';

export const ZOO_STORE_LABEL_CODE = 'zoo';

export const includesZooLabelCode = (codes: readonly string[]): boolean =>
  codes.includes(ZOO_STORE_LABEL_CODE);

export type KnownLabel = {readonly uuid: string; readonly code: string};
export type LabelledStore = Pick<StoreDTO, 'labelUuids'> & {readonly id: number | string};

export type State = {
  /** `undefined` until they have loaded. */
  readonly storeLabels?: readonly KnownLabel[] | undefined;
  readonly storesMap: Readonly<Record<string, {readonly labelCodes: readonly string[]} | undefined>>;
};

export const toCodes = (
  {labelUuids = []}: LabelledStore,
  storeLabels: readonly KnownLabel[] = [],
): readonly string[] => {
  const codes = new Map(storeLabels.map(({uuid, code}) => [uuid, code]));
  return labelUuids.flatMap(uuid => codes.get(uuid) ?? []);
};

export const updateStoresMap = (state: State, stores: readonly LabelledStore[]): State => ({
  ...state,
  storesMap: {
    ...state.storesMap,
    ...Object.fromEntries(
      stores.map(store => [store.id, {labelCodes: toCodes(store, state.storeLabels)}] as const),
    ),
  },
});

/** Adds the loaded categories to the known ones, because a list contains only some of them. */
export const updateStoreLabels = (state: State, loaded: readonly KnownLabel[]): State => {
  const labelsByUuid = new Map([...(state.storeLabels ?? []), ...loaded].map(label => [label.uuid, label]));
  return {...state, storeLabels: [...labelsByUuid.values()]};
};

export const initState = ({
  storesDto,
  storeLabels,
}: {
  readonly storesDto?: readonly LabelledStore[] | undefined;
  readonly storeLabels?: readonly KnownLabel[] | undefined;
}): State => updateStoresMap({storeLabels, storesMap: {}}, storesDto && storeLabels ? storesDto : []);
