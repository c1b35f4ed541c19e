import {createDebugPanelModule} from './module';
import {startDebugPanel} from './start';
import {DebugPanelScreen} from './views/debug-panel-screen';
import {PanelContexts} from './views/panel-contexts';

export const loadDebugPanelScreen = async () => {
  const panel = createDebugPanelModule(await startDebugPanel());
  return () => (
    <PanelContexts panel={panel}>
      <DebugPanelScreen />
    </PanelContexts>
  );
};
