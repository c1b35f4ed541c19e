import {getFullConfig} from '@lmco/smodule-app-config';
import {redact} from '@lmco/smodule-monitoring';

export type AppConfigEntry = {readonly key: string; readonly value: string; readonly format: 'json' | 'text'};

/** The configuration as it came from the service, one entry a setting, without its keys and tokens. */
export const getAppConfigEntries = (): readonly AppConfigEntry[] =>
  Object.entries(redact(getFullConfig() ?? {}))
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => ({
      key,
      value: typeof value === 'string' ? value : JSON.stringify(value, null, 2),
      format: typeof value === 'object' ? 'json' : 'text',
    }));
