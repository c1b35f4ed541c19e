import {createStoreService} from '@lmco/core-models';
import {createStoreProvider} from '@lmco/core-models/views';
import {modulesService} from '@lmco/core-runtime';
import type {PropsWithChildren} from 'react';
import {useState} from 'react';

/** All models of the app keep their states side by side. */
const StoreProvider = createStoreProvider(createStoreService().createModel);

/** What screens and sheets need around them: the store of their models, and whatever packages brought. */
export const Providers = ({children}: PropsWithChildren) => {
  // Read once: a provider that joined later would remount every screen.
  const [fromInside] = useState(() => [...modulesService.getProviders()].reverse());
  let content = children;
  for (const Provider of fromInside) content = <Provider>{content}</Provider>;
  return <StoreProvider>{content}</StoreProvider>;
};
