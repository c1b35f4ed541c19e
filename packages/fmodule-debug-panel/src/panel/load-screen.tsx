import type {CreateModel} from '@lmco/core-models';
import {createStore} from '@lmco/core-models';
import {createStoreProvider} from '@lmco/core-models/views';
import {createDebugPanelModule, DebugPanelContext} from './module';
import {startDebugPanel} from './start';
import {DebugPanelScreen} from './views/debug-panel-screen';

/** All models of the panel go by one name, so each has a place of its own for its state. */
const createModel: CreateModel = ({init, update}) => createStore(init, update);

const StoreProvider = createStoreProvider(createModel);

export const loadDebugPanelScreen = async () => {
  const panel = createDebugPanelModule(await startDebugPanel());
  return () => (
    <DebugPanelContext value={panel}>
      <StoreProvider>
        <DebugPanelScreen />
      </StoreProvider>
    </DebugPanelContext>
  );
};
