import type {CreateModel} from '@lmco/core-models';
import {createStore} from '@lmco/core-models';
import {createStoreProvider} from '@lmco/core-models/views';
import type {PropsWithChildren} from 'react';
import type {DebugPanelModule} from '../module';
import {DebugPanelContext} from '../module';

/** All models of the panel go by one name, so each has a place of its own for its state. */
const createModel: CreateModel = ({init, update}) => createStore(init, update);

const StoreProvider = createStoreProvider(createModel);

/** What the panel's views need around them: on its screen, and again in the sheet, which is drawn elsewhere. */
export const PanelContexts = ({panel, children}: PropsWithChildren<{panel: DebugPanelModule}>) => (
  <DebugPanelContext value={panel}>
    <StoreProvider>{children}</StoreProvider>
  </DebugPanelContext>
);
