import {getFullConfig} from '@lmco/smodule-app-config';

/** Part of the configuration that stays when the rest is switched off. */
export const getConfigSavingsIdUrl = (): string => getFullConfig()?.authentication?.savingsIdUrl ?? '';
