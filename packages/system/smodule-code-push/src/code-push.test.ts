import {type Env, makeErrRes, makeSucRes, pair} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import {expect, it, vi} from 'vitest';
import {INIT_STATUS} from '../index';
import {CodePushModule} from './code-push-module.native';
import {effects} from './effects';
import {type Msg, msgs} from './messages';
import type {CodePushFlag} from './server';
import {type State, update} from './update';

vi.mock('../../../../app.json', async load => {
  const {expo} = await load<typeof import('../../../../app.json')>();
  return {expo: {...expo, updates: {codeSigningCertificate: 'certificate.pem'}}};
});
const updates = vi.hoisted(() => ({checkForUpdateAsync: vi.fn(), fetchUpdateAsync: vi.fn()}));
vi.mock('expo-updates', () => ({isEnabled: true, ...updates}));

const env = {} as Env;
const after = (...messages: readonly Msg[]) =>
  messages.reduce(
    (result, msg) => update(msg, result.first, env),
    pair<State, unknown>({shown: 'nothing'}, []),
  );

const flag = (feature_state: string) => {
  const body = JSON.stringify({data: {groups: {platform: {is_codepush_enabled: {params: {feature_state}}}}}});
  return msgs.FLAG_RECEIVED(makeSucRes({body}) as HttpAnswer<CodePushFlag>);
};
const available = msgs.INIT_STATUS_RECEIVED(INIT_STATUS.UPDATE_AVAILABLE);
const downloaded = msgs.DOWNLOAD_COMPLETED(makeSucRes(undefined));

it('checks for an update only if this version may install one', () => {
  expect(after(flag('0')).second).toEqual([]);
  expect(after(flag('1')).second).toEqual(effects.init({resultMsg: msgs.INIT_STATUS_RECEIVED.type}));
});

it.each<[string, readonly Msg[], State['shown']]>([
  ['a check that found no update', [msgs.INIT_STATUS_RECEIVED(INIT_STATUS.UP_TO_DATE)], 'nothing'],
  ['an available update', [available], 'downloading'],
  ['a downloaded update', [available, downloaded], 'ready'],
  ['a failed download', [available, msgs.DOWNLOAD_COMPLETED(makeErrRes('lost'))], 'nothing'],
  ['a download whose message was closed', [available, msgs.STOP_PRESENTATION(), downloaded], 'nothing'],
])('shows the right message for %s', (_, messages, shown) => {
  expect(after(...messages).first.shown).toBe(shown);
});

it('restarts the app only with a downloaded update', () => {
  expect(after(available, msgs.RESTART()).second).toEqual([]);
  expect(after(available, downloaded, msgs.RESTART()).second).toEqual(effects.restart());
  expect(after(available, downloaded, msgs.RESTART(), msgs.RESTART()).second).toEqual([]);
});

it('installs the withdrawal of a faulty update, which phones report as neither available nor new', async () => {
  updates.checkForUpdateAsync.mockResolvedValue({isAvailable: false, isRollBackToEmbedded: true});
  updates.fetchUpdateAsync.mockResolvedValue({isNew: false, isRollBackToEmbedded: true});
  expect(await CodePushModule?.init()).toBe(INIT_STATUS.UPDATE_AVAILABLE);
  await expect(CodePushModule?.download()).resolves.toBeUndefined();
});
