import {useAtom, useBaseQuery} from '@lmco/core-models/views';
import {noop} from '@lmco/core-utils';
import {coreModule} from '@lmco/smodule-core-module';
import {EShipmentState} from '@lmco/smodule-current-order';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {useMemo} from 'react';
import {createShipmentAssemblyContainer} from '../assembly-items';
import type {ShipmentState} from '../server';

const REFRESH_INTERVAL_MS = 15_000;

/** States in which the list can still change. */
const CHANGING_STATES: ReadonlySet<ShipmentState | undefined> = new Set([
  EShipmentState.PENDING,
  EShipmentState.READY,
  EShipmentState.COLLECTING,
]);

let container: ReturnType<typeof createShipmentAssemblyContainer> | undefined;

/** Loads the assembled products of a shipment, and refreshes them while the store is working on it. */
export const useShipmentAssemblyItems = (shipmentNumber: string) => {
  const {getAssemblyItems, shipmentAssemblyQuery: query} = useMemo(() => {
    container ??= createShipmentAssemblyContainer(coreModule.Services);
    return container.createShipmentAssemblyUseCase({shipmentNumber});
  }, [shipmentNumber]);
  const {isLoading, isLoaded, error} = useBaseQuery(query);
  const [{items, state, pageCount, hasMore}] = useAtom(getAssemblyItems());

  // A longer list isn't refreshed, because that would throw the customer back to its first page.
  const needsRefresh = isLoaded && pageCount === 1 && CHANGING_STATES.has(state);
  useFocusedEffect(() => {
    if (!needsRefresh) return undefined;
    const timer = setInterval(() => query.reload().catch(noop), REFRESH_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [needsRefresh, query]);

  const actions = useMemo(
    () => ({
      reload: () => void query.reload().catch(noop),
      fetchMore: () => void query.fetchNextPage().catch(noop),
    }),
    [query],
  );
  return {items, state, hasMore, isLoading, isLoaded, hasFailed: error !== undefined, ...actions};
};
