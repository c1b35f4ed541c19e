import {Config} from '@lmco/core-config';
import type {Env} from '@lmco/core-runtime';
import {getSupervisor, regModuleDefinition} from '@lmco/core-runtime';
import {notifyReconnected} from '@lmco/core-utils';
import {getZivavoVavUri} from '@lmco/utils-images';
import {ZivavoVavFastImage} from '@lmco/utils-images/views';
import {act} from 'react';
import {createRoot, type Root} from 'react-dom/client';
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest';
import {instanceModuleId, spawnZivavoVavInfoModule} from '../index';
import '../register';
import {msgs} from './messages';
import {moduleDefinition} from './module';
import {makeInitialState} from './state';
import {update} from './update';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
const env = {} as Env;

describe('the number of failed images', () => {
  const fail = (isFlagEnabled: boolean, urls: readonly string[]) =>
    urls.reduce(
      (state, url) => update(msgs.updateCounter({url}), state, env).first,
      makeInitialState(isFlagEnabled),
    );

  it.each([
    ['five pictures', true, ['1', '2', '3', '4', '5'], false],
    ['six pictures', true, ['1', '2', '3', '4', '5', '6'], true],
    ['one picture, many times', true, Array(20).fill('1'), false],
    ['six pictures without the flag', false, ['1', '2', '3', '4', '5', '6'], false],
  ])('%s', (_, isFlagEnabled, urls, isActive) => {
    expect(fail(isFlagEnabled, urls).isZivavoVavActive).toBe(isActive);
  });

  it('notifies the views only when the mode changes', () => {
    const state = makeInitialState(true);
    expect(update(msgs.updateCounter({url: '1'}), state, env).first).toBe(state);
  });
});

it('replaces the host of images from the network, but not of those in the app', () => {
  const addresses = ['https://img.test/a/b.png?w=2', 'http://img.test', '/assets/a.png'];
  expect(addresses.map(getZivavoVavUri)).toEqual([
    `${Config.IMAGE_FALLBACK_HOST}/a/b.png?w=2`,
    Config.IMAGE_FALLBACK_HOST,
    '/assets/a.png',
  ]);
});

describe('images', () => {
  const page = document.body.appendChild(document.createElement('div'));
  let root: Root;
  const draw = (...names: readonly string[]) =>
    act(() =>
      root.render(
        names.map((name, i) => (
          <ZivavoVavFastImage key={i} onError={onError} source={{uri: `https://img.test/${name}`}} />
        )),
      ),
    );
  const onError = vi.fn();
  const sources = () => [...page.querySelectorAll('img')].map(({src}) => new URL(src));
  const failFirst = () => act(() => page.querySelector('img')?.dispatchEvent(new Event('error')));
  const fallback = new URL(Config.IMAGE_FALLBACK_HOST).host;

  const start = (isFlagEnabled: boolean) => {
    regModuleDefinition({...moduleDefinition, init: () => [makeInitialState(isFlagEnabled), []] as never});
    spawnZivavoVavInfoModule();
  };

  beforeEach(() => {
    root = createRoot(page);
    onError.mockClear();
  });
  afterEach(() => {
    act(() => root.unmount());
    getSupervisor().dispose(instanceModuleId);
  });

  it('switch to the fallback host at once after a failure, and the next image in the same place starts with its own host', () => {
    start(true);
    draw('a.png', 'b.png');
    failFirst();
    expect(sources().map(({host}) => host)).toEqual([fallback, 'img.test']);
    expect(onError).toHaveBeenCalledTimes(1);
    draw('c.png', 'b.png');
    expect(sources().map(({host}) => host)).toEqual(['img.test', 'img.test']);
  });

  it('all switch to the fallback host once the mode is on', () => {
    start(true);
    draw('a.png', 'b.png');
    act(() => {
      for (const url of '123456') getSupervisor().dispatch(instanceModuleId, msgs.updateCounter({url}));
    });
    expect(sources().map(({host}) => host)).toEqual([fallback, fallback]);
  });

  it.each(['without the flag', 'before the service runs'])('keep their own host %s', when => {
    if (when === 'without the flag') start(false);
    draw('a.png');
    failFirst();
    expect(page.querySelector('img')?.src).toMatch(/^data:/);
    notifyReconnected();
    expect(sources().map(({host}) => host)).toEqual(['img.test']);
    expect(onError).toHaveBeenCalledTimes(1);
  });
});
