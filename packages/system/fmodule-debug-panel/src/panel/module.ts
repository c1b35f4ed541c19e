import {createZerpUserIdService} from '@lmco/core-models';
import {models} from '@lmco/core-runtime';
import {copyToClipboard} from '@lmco/effects-device';
import {getAnalyticsServices} from '@lmco/smodule-analytics';
import {__dangerousMakeSetUserIdMsg, getUserId, spawnUserIdModule} from '@lmco/smodule-auth';
import {closeScreen} from '@lmco/smodule-navigation';
import {deprecatedPushNotificationsApi} from '@lmco/smodule-push-notifications';
import {getAuth} from '@lmco/smodule-session';
import {deprecatedSnackbarApi} from '@lmco/smodule-snackbar';
import {createContext, useContext} from 'react';
import {t} from '../texts';
import {getTools} from '../tools-slot';
import {createDebugUserInfoModelEffects, createDebugUserInfoModelFactory} from '../user-info/model';
import type {DebugPanelEffects} from './model';
import {createDebugPanelModelFactory} from './model';
import type {DebugPanelRepository} from './repository';
import {DEBUG_PANEL_SCREEN} from './service';

const effects: DebugPanelEffects = {
  copy:
    ({title, value}) =>
    async () => {
      await copyToClipboard(value);
      deprecatedSnackbarApi.showSnackbar({text: t('copied', {title})});
    },
  leave: () => () => closeScreen(DEBUG_PANEL_SCREEN),
};

export const createDebugPanelModule = (debugPanelRepository: DebugPanelRepository) => {
  const authService = getAuth();
  const userIdService = createZerpUserIdService({
    spawnUserIdModule,
    getUserId,
    makeSetUserIdMsg: __dangerousMakeSetUserIdMsg,
  });
  return {
    Models: models({
      DebugPanel: createDebugPanelModelFactory(effects, getTools()?.effects, debugPanelRepository),
      DebugUserInfo: createDebugUserInfoModelFactory(
        createDebugUserInfoModelEffects({
          remoteNotificationService: deprecatedPushNotificationsApi,
          authService,
          userIdService,
        }),
        {analyticsClient: getAnalyticsServices().analyticsClient, authService, userIdService},
      ),
    }),
  };
};

export type DebugPanelModule = ReturnType<typeof createDebugPanelModule>;

export const DebugPanelContext = createContext<DebugPanelModule | null>(null);

export const useDebugPanelModule = (): DebugPanelModule => {
  const panel = useContext(DebugPanelContext);
  if (!panel) throw new Error('The models are only available inside the debug panel');
  return panel;
};
