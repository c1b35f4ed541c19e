import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';

// Awaits its feature: fmodule-business-lunch itself. Until then no entry runs that could be renewed.
export const comboEntrypointPublicApi = {refresh: (_instanceId: string): Effects => none()};
