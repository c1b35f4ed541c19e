import {chanel} from '@lmco/core-models';
import {navigationService} from '@lmco/smodule-navigation';
import {dependencies} from '@lmco/utils-views';
import {getTools, waitForTools} from '../tools-slot';
import type {CreatePersistedChanel, DebugPanelRepository} from './repository';
import {createDebugPanelRepository} from './repository';
import {createDebugPanelService} from './service';

/** The app for customers has no switches to store. */
const createUnstoredChanel: CreatePersistedChanel = async (_, initial) => chanel(initial);

const start = async (): Promise<DebugPanelRepository> => {
  await waitForTools();
  const tools = getTools();
  const debugPanelRepository = await createDebugPanelRepository({
    createPersistedChanel: tools?.createPersistedChanel ?? createUnstoredChanel,
  });
  const DebugPanelService = createDebugPanelService({
    debugPanelRepository,
    navigationService,
    isStage: tools !== undefined,
  });
  dependencies.register('debugPanelModule', () => ({Services: {DebugPanelService}}));
  return debugPanelRepository;
};

let started: Promise<DebugPanelRepository> | undefined;

/** Makes the panel available to the app's views, once. */
export const startDebugPanel = (): Promise<DebugPanelRepository> => {
  started ??= start();
  return started;
};
