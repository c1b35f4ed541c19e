import type {CreateModel} from '@lmco/core-models';
import {createStore} from '@lmco/core-models';
import {createStoreProvider} from '@lmco/core-models/views';
import type {PropsWithChildren} from 'react';
import type {DebugPanelModule} from '../module';
import {DebugPanelContext} from '../module';

/** All models of the panel have the same name, so each one gets a store of its own. */
const createModel: CreateModel = ({init, update}) => createStore(init, update);

const StoreProvider = createStoreProvider(createModel);

/**
 * Contexts for the panel's views. They are needed on the screen, and again in the bottom sheet, which renders
 * outside of it.
 */
export const PanelContexts = ({panel, children}: PropsWithChildren<{panel: DebugPanelModule}>) => (
  <DebugPanelContext value={panel}>
    <StoreProvider>{children}</StoreProvider>
  </DebugPanelContext>
);
