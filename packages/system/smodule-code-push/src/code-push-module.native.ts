import {expo} from '../../../../app.json';
import {type CodePush, INIT_STATUS} from './code-push-module.types';

/**
 * The phone can only check who made an update if the build contains a certificate. Without one, no update is
 * accepted.
 */
const isSigned = 'codeSigningCertificate' in expo.updates;

const load = () => import('expo-updates');

export const CodePushModule: CodePush | undefined = isSigned
  ? {
      init: async () => {
        const {isEnabled, checkForUpdateAsync} = await load();
        if (!isEnabled) return INIT_STATUS.UP_TO_DATE;
        const {isAvailable, isRollBackToEmbedded} = await checkForUpdateAsync();
        return isAvailable || isRollBackToEmbedded ? INIT_STATUS.UPDATE_AVAILABLE : INIT_STATUS.UP_TO_DATE;
      },
      download: async () => {
        const {isNew, isRollBackToEmbedded} = await (await load()).fetchUpdateAsync();
        if (!isNew && !isRollBackToEmbedded) throw new Error('The update is no longer available');
      },
      restart: async () => (await load()).reloadAsync(),
    }
  : undefined;
