import {getFullConfig} from '@lmco/smodule-app-config';

/** Read from the full configuration, which is available even if other parts are disabled. */
export const getConfigSavingsIdUrl = (): string => getFullConfig()?.authentication?.savingsIdUrl ?? '';
