import {createContext, useCallback, useContext} from 'react';
import {dependencies} from '../dependencies';

export const DependenciesContext = createContext(dependencies);

/** `useDependencies().get('orders')`: a service by the name under which its feature offers it. */
export const useDependencies = () => useContext(DependenciesContext);

/** Opens the panel of those who test the app; builds for customers have none. */
export const useDebugPanelOpener = () => {
  const container = useDependencies();
  return useCallback(
    () => container.get('debugPanelModule')?.Services.DebugPanelService.openDebugPanel(),
    [container],
  );
};
