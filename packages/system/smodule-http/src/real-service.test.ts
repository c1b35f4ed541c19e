// @vitest-environment node
import type {Env} from '@lmco/core-runtime';
import {BaseModule, regEffect, regEnvFields} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeAddBreadCrumbEffect, makeCaptureExceptionEffect} from '@lmco/smodule-monitoring';
import {afterAll, beforeAll, beforeEach, describe, expect, it, vi} from 'vitest';
import {createControl, type ServiceControl} from '../../../../e2e/control';
import {buildService} from '../../../../service/app';
import {apiClient, isNetworkError, Paths, requestBy, spawnHttpModule, URLS} from '../index';
import '../register';

// This test uses Node's connections without a browser, which `core-device` would need.
vi.mock('@lmco/core-device', () => ({prepareVersion: (version: string) => version}));

let service: Awaited<ReturnType<typeof buildService>>;
let control: ServiceControl;
class Asker extends BaseModule {}
let asker: Asker;

const device = {
  path: Paths.IdentifyDevice(),
  data: {deviceId: 'phone-1'},
  schema: {key: 'Device', shape: z.object({anonymousDevice: z.object({uuid: z.string()})})},
  timeout: 300,
};
const identify = () => requestBy(asker, 'post', device);

beforeAll(async () => {
  service = await buildService({print: () => {}});
  control = createControl(await service.listen({port: 0}));
  const reports: unknown[] = [];
  regEffect(makeCaptureExceptionEffect, ({data}) => reports.push(data));
  regEffect(makeAddBreadCrumbEffect, ({data}) => reports.push(data));
  regEnvFields({
    accessToken: undefined,
    numericVersion: '1.0.0',
    appSystemInfo: {appVersion: '1.0.0', bundleId: 'b', userAgent: 'agent'} as Env['appSystemInfo'],
    config: {API_BASE: control.address, CLIENT_ID: 'client', CLIENT_TOKEN: 'secret'} as Env['config'],
  });
  spawnHttpModule({});
  asker = new Asker();
});
beforeEach(() => control.reset());
afterAll(() => service.close());

describe('with the real local service', () => {
  it.each([
    ['GET', Paths.feature.flags({anonymousId: 'a', version: '1', platform: 'ios'}).path],
    ['GET', Paths.isCodePushEnabledFlag({version: '1', matchPlatform: 'ios'}).path],
    ['GET', Paths.Deeplinks('x').path],
    ['DELETE', URLS.InvalidateCurrentSession()],
    ['GET', decodeURIComponent(URLS.CheckAccessToken(':accessToken'))],
  ])('%s %s is one of its routes', (method, path) =>
    expect(service.hasRoute({method, url: `/${path.split('?')[0]}`})).toBe(true),
  );

  it('a response matches its schema', async () => {
    const {anonymousDevice} = await identify();
    expect(anonymousDevice.uuid).toMatch(/^[\da-f-]{36}$/);
    const [request] = await control.requests('POST /devices/identify');
    expect(request).toMatchObject({body: {device_id: 'phone-1'}, headers: {'client-id': 'client'}});
  });

  it.each<[string, () => Promise<void>, object]>([
    ['that never comes', () => control.hang('*'), {name: 'TimeoutError', message: 'Network request failed'}],
    ['that comes too late', () => control.delayRequest('*', 1000), {name: 'TimeoutError'}],
    [
      'of a lost connection',
      () => control.unreachable('*'),
      {name: 'NetworkError', message: 'Network request failed'},
    ],
    ['that breaks off', () => control.corruptResponse('*', 'cut'), {message: 'Network request failed'}],
    ['that is no JSON', () => control.corruptResponse('*', 'text'), {name: 'SyntaxError'}],
    ['of another shape', () => control.corruptResponse('*', 'shape'), {name: 'SchemaError'}],
    ['of 429', () => control.fail('*', 429), {status: 429, message: '429'}],
    ['of 500', () => control.fail('*', 500), {status: 500}],
  ])('a response %s is a failure', async (_, prepare, failure) => {
    await prepare();
    await expect(identify()).rejects.toMatchObject(failure);
  });

  it('ApiClient reads sessions, and fails when the connection is lost', async () => {
    expect(await apiClient.get(URLS.CheckAccessToken('nobody'))).toMatchObject({session: {isValid: false}});
    await control.unreachable('GET *');
    const failure = await apiClient
      .get(URLS.CheckAccessToken('nobody'), {shouldHandleError: false})
      .catch(e => e);
    expect(isNetworkError(failure)).toBe(true);
  });
});
