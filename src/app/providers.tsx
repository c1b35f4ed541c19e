import {createStoreService} from '@lmco/core-models';
import {createStoreProvider} from '@lmco/core-models/views';
import {modulesService} from '@lmco/core-runtime';
import type {PropsWithChildren} from 'react';
import {useState} from 'react';

/** Stores the states of all models. */
const StoreProvider = createStoreProvider(createStoreService().createModel);

/**
 * Providers for all screens and bottom sheets: the store of their models, and the providers that packages
 * have registered.
 */
export const Providers = ({children}: PropsWithChildren) => {
  // Read only once, because a provider added later would remount every screen.
  const [fromInside] = useState(() => [...modulesService.getProviders()].reverse());
  let content = children;
  for (const Provider of fromInside) content = <Provider>{content}</Provider>;
  return <StoreProvider>{content}</StoreProvider>;
};
