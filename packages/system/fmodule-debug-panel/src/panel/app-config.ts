import {getFullConfig} from '@lmco/smodule-app-config';
import {redact} from '@lmco/smodule-monitoring';

export type AppConfigEntry = {readonly key: string; readonly value: string; readonly format: 'json' | 'text'};

/** Returns the server's configuration with one entry for each setting. Keys and tokens are masked. */
export const getAppConfigEntries = (): readonly AppConfigEntry[] =>
  Object.entries(redact(getFullConfig() ?? {}))
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => ({
      key,
      value: typeof value === 'string' ? value : JSON.stringify(value, null, 2),
      format: typeof value === 'object' ? 'json' : 'text',
    }));
