import {Config} from '@lmco/core-config';
import {genModuleId, getSupervisor} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const moduleId = 'zivavo-vav-info';
export const uniqId = 'smodule';
export const instanceModuleId = genModuleId<Msg, State>(moduleId, uniqId);

export const spawnZivavoVavInfoModule = (): void => {
  getSupervisor().spawn(moduleId);
};

/** The step of the app's start that begins to count pictures which don't load. */
export const makeSharedZivavoVavInfo = () => ({
  id: instanceModuleId,
  run: (resolve: () => void): void => {
    spawnZivavoVavInfoModule();
    resolve();
  },
});

const HOST = /^https?:\/\/[^/?#]+/i;

/** The same picture on the other host. Pictures of the app itself stay where they are. */
export const getZivavoVavUri = (uri: string): string => uri.replace(HOST, Config.IMAGE_FALLBACK_HOST);
