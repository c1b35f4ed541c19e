import {defineModule, getSupervisor, next, regModuleDefinition} from '@lmco/core-runtime';
import {instanceModuleId, makeReadyState, moduleId} from '@lmco/smodule-app-config';
import {expect, it} from 'vitest';
import {getAppConfigEntries} from './app-config';

const config = {
  privacyTermsLink: 'https://torven.example/privacy',
  authentication: {cipherKeyPhone: 'SECRET'},
  services: null,
  limit: 5,
} as unknown as Parameters<typeof makeReadyState>[0]['config'];
const state = makeReadyState({config, analyticsInfo: {analyticsKey: 'SECRET', analyticsUrl: ''}});

it('shows the settings unchanged, except for keys', () => {
  expect(getAppConfigEntries()).toEqual([]);
  const uniqId = instanceModuleId.slice(moduleId.length + 1);
  regModuleDefinition(
    defineModule({id: moduleId, uniqId, init: () => next(state), update: () => next(state)}),
  );
  getSupervisor().spawn(moduleId);
  expect(getAppConfigEntries()).toEqual([
    {key: 'privacyTermsLink', value: 'https://torven.example/privacy', format: 'text'},
    {key: 'authentication', value: '{\n  "cipherKeyPhone": "***"\n}', format: 'json'},
    {key: 'services', value: 'null', format: 'json'},
    {key: 'limit', value: '5', format: 'text'},
  ]);
});
