import {useSpawnedModule} from '@lmco/core-runtime/views';
import * as z from '@lmco/core-schema';
import type {ProductsListMsg, ProductsListState} from '@lmco/fmodule-products-list';
import {msgs as listMsgs} from '@lmco/fmodule-products-list';
import {preloadScreens} from '@lmco/smodule-navigation';
import {PaginationType} from '@lmco/utils-paginator';
import {useStoredDraft} from '@lmco/utils-views/views';
import {useEffect} from 'react';
import {FILTERS_DETAILS_SCREEN, FILTERS_SCREEN} from '../ids';
import type {Msg} from '../messages';
import {MODAL_PRODUCTS_LIST_SORT} from '../sort/ids';
import type {State} from '../state';
import type {IslandProps} from './island';
import {TopFiltersIsland} from './island';
import {TopFiltersBar, TopFiltersSkeleton} from './top-filters-bar';

/** Screens that the next press may open. They are preloaded. */
const SCREENS = [FILTERS_SCREEN, FILTERS_DETAILS_SCREEN, MODAL_PRODUCTS_LIST_SORT] as const;

const isFirstLoad = ({products: {type}}: State): boolean =>
  type === 'empty' || type === PaginationType.RESTARTING;

const Chips = ({instanceID}: {readonly instanceID: string}) => {
  const [facets, dispatch] = useSpawnedModule<State, Msg, State['initialFiltersData']>(
    instanceID,
    state => state.initialFiltersData,
  );
  const [chosen] = useSpawnedModule<State, Msg, State['applyedFilters']>(
    instanceID,
    state => state.applyedFilters,
  );
  const [sort] = useSpawnedModule<State, Msg, string | undefined>(
    instanceID,
    state => state.fetchParams.sort,
  );
  const [isWaiting] = useSpawnedModule<State, Msg, boolean>(instanceID, isFirstLoad);
  const isReady = facets !== null;
  useEffect(() => {
    if (isReady) preloadScreens(SCREENS);
  }, [isReady]);
  return (
    <TopFiltersBar
      facets={facets}
      chosen={chosen}
      sort={sort}
      isFirstPageLoading={isWaiting}
      dispatch={dispatch}
    />
  );
};

const StoredFiltersSchema = z.object({
  filter: z.optional(z.record(z.string(), z.array(z.union([z.string(), z.number()])))),
  sort: z.optional(z.string()),
});

type StoredFiltersProps = {readonly listId: string; readonly name: string};

/** Restores the filters and the sort order after the page is reloaded. */
const StoredFilters = ({listId, name}: StoredFiltersProps) => {
  const [{filter, sort}, dispatch] = useSpawnedModule<
    ProductsListState,
    ProductsListMsg,
    ProductsListState['fetchParams']
  >(listId, state => state.fetchParams);
  useStoredDraft({
    key: `products-filters/${name}`,
    shape: StoredFiltersSchema,
    value: {filter, sort},
    restore: stored => dispatch(listMsgs.restartProductListAndSetFetchParams(stored)),
  });
  return null;
};

type Props = {
  /** List below the bar. */
  readonly productsListInstanceId: string;
  /** Name under which the selection survives a reload. Without one, it is lost. */
  readonly storageName?: string | undefined;
};

/** Row of chips above a product list, without a background. */
export const TopFilters = ({productsListInstanceId, storageName}: Props) => {
  const [instanceID] = useSpawnedModule<ProductsListState, ProductsListMsg, string>(
    productsListInstanceId,
    state => state.instanceIdFiltersModule,
  );
  return (
    <>
      {storageName ? <StoredFilters listId={productsListInstanceId} name={storageName} /> : null}
      {instanceID ? <Chips key={instanceID} instanceID={instanceID} /> : <TopFiltersSkeleton />}
    </>
  );
};

type ConnectedProps = IslandProps & {
  readonly flags: {readonly productsListInstId: string; readonly isSearch?: boolean};
  readonly isVisible?: boolean;
};

/** The filter bar with a background, for use below the header of a search. */
export const TopFiltersConnected = ({flags, isVisible = true, ...island}: ConnectedProps) =>
  isVisible ? (
    <TopFiltersIsland {...island}>
      <TopFilters productsListInstanceId={flags.productsListInstId} />
    </TopFiltersIsland>
  ) : null;
