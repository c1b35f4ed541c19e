import {createContext, useCallback, useContext} from 'react';
import {dependencies} from '../dependencies';

export const DependenciesContext = createContext(dependencies);

/** `useDependencies().get('orders')` returns a service by the name that its feature has registered. */
export const useDependencies = () => useContext(DependenciesContext);

/** Returns a function that opens the debug panel. Builds for customers have no such panel. */
export const useDebugPanelOpener = () => {
  const container = useDependencies();
  return useCallback(
    () => container.get('debugPanelModule')?.Services.DebugPanelService.openDebugPanel(),
    [container],
  );
};
