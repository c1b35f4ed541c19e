import {chanel, createStore} from '@lmco/core-models';
import {createStoreProvider} from '@lmco/core-models/views';
import {models} from '@lmco/core-runtime';
import {createNavigationService} from '@lmco/smodule-navigation';
import {dependencies} from '@lmco/utils-views';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {beforeEach, expect, it, vi} from 'vitest';
import {installTools} from '../../tools-slot';
import {createDebugUserInfoModelEffects, createDebugUserInfoModelFactory} from '../../user-info/model';
import {createDebugPanelModelFactory} from '../model';
import {DebugPanelContext} from '../module';
import {createDebugPanelRepository} from '../repository';
import {createDebugPanelService} from '../service';
import {DebugPanelScreen} from './debug-panel-screen';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const copy = vi.fn(() => []);
const follow = () => () => {};
const authService = {isAuthorized: () => false, onAuthChange: follow};
const userIdService = {getUserId: () => null, onUserIdChanged: follow};
const remoteNotificationService = {
  onTokenRefresh: (listener: (token: string) => void) => {
    listener('push-token-SECRET-1234');
    return follow();
  },
};
const analyticsClient = {getAnonymousId: () => 'anonymous-5', getTraits: () => null};
const Stores = createStoreProvider(({init, update}) => createStore(init, update));

const host = document.createElement('div');
beforeEach(() => copy.mockClear());

const render = async (isStage: boolean) => {
  const repository = await createDebugPanelRepository({
    createPersistedChanel: async (_, initial) => chanel(initial),
  });
  const DebugPanelService = createDebugPanelService({
    debugPanelRepository: repository,
    navigationService: createNavigationService(),
    isStage,
  });
  // The navigation isn't ready yet.
  expect(DebugPanelService.openDebugPanel).not.toThrow();
  dependencies.register('debugPanelModule', () => ({Services: {DebugPanelService}}));
  const effects = {copy, leave: () => []};
  const Models = models({
    DebugPanel: createDebugPanelModelFactory(effects, undefined, repository),
    DebugUserInfo: createDebugUserInfoModelFactory(
      createDebugUserInfoModelEffects({remoteNotificationService, authService, userIdService}),
      {analyticsClient, authService, userIdService},
    ),
  });
  const root = createRoot(host);
  await act(() =>
    root.render(
      <DebugPanelContext value={{Models}}>
        <Stores>
          <DebugPanelScreen />
        </Stores>
      </DebugPanelContext>,
    ),
  );
  return () => act(() => root.unmount());
};

it('gives customers two ids to copy and nothing else, even if the build has the tools', async () => {
  const tools = {PanelContent: () => 'Tools'} as unknown as Parameters<typeof installTools>[0];
  installTools(tools);
  const end = await render(false);
  expect(host.textContent).toMatch(/anonymous-5.*••••1234$/);
  expect(host.textContent).not.toMatch(/SECRET|Tools/);
  for (const field of host.querySelectorAll<HTMLElement>('.sheet-content [role=button]'))
    await act(() => field.click());
  expect(copy.mock.calls).toMatchObject([[{value: 'anonymous-5'}], [{value: 'push-token-SECRET-1234'}]]);
  await end();

  const endOfTools = await render(true);
  expect(host.textContent).toBe('Tools');
  await endOfTools();
});
