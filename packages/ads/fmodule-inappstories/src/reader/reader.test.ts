import type {Effects, Env} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import type {ReaderFlags} from '../ids';
import type {StoryDTO} from '../server';
import type {Msg} from './messages';
import {msgs} from './messages';
import {getSlide, SLIDE_DURATION_MS, type State} from './state';
import {init, update} from './update';

const storyOf = (id: string, count: number): StoryDTO => ({
  id,
  title: id,
  cover: 'cover.webp',
  color: '#FFF',
  slides: Array.from({length: count}, (_, index) => ({
    id: `${id}${index + 1}`,
    image: 'slide.webp',
    title: '',
    text: '',
    isDark: false,
    button: {title: 'Дальше', link: 'lumeco://restaurants'},
  })),
});
const stories = [storyOf('pie', 2), storyOf('cat', 1)];

const envOf = (now: number, flags: ReaderFlags, isScreenReaderEnabled = false) =>
  ({
    id: 'reader',
    flags,
    currentTime: now,
    isScreenReaderEnabled,
    config: {API_BASE: 'https://api.test'},
    state: {get: () => ({type: 'loaded', data: {userInfo: {id: 'a&b'}}})},
  }) as unknown as Env<ReaderFlags>;

type DelayedEffect = {readonly type: string; readonly data?: {readonly delay?: {readonly timeMs: number}}};

const openReader = (flags: ReaderFlags = {storyId: 'pie', stories}, withReader = false) => {
  let state: State = init(envOf(0, flags, withReader))[0];
  /** Returns the visible slide, how long it will stay, and the effects as text. */
  const send = (msg: Msg, now = 0) => {
    const [changed, effects] = update(msg, state, envOf(now, flags, withReader));
    state = changed;
    const effectList = [effects].flat(9) as readonly (Effects & DelayedEffect)[];
    return {
      slide: state.type === 'READY' ? getSlide(state.data)?.id : state.type,
      staysMs: effectList.flatMap(({data}) => data?.delay?.timeMs ?? [])[0],
      text: JSON.stringify(effectList),
    };
  };
  return {send};
};
const shown = (id: string) => msgs.slideImageEnded({id});
const closes = '"Story Closed"';

it('starts the time of a slide when its image has loaded, and pauses it while the slide is held', () => {
  const {send} = openReader();
  expect(send(msgs.slideReleased(), 900).staysMs).toBeUndefined();
  expect(send(shown('pie1'), 1000).staysMs).toBe(SLIDE_DURATION_MS);
  send(msgs.slideHeld(), 3000);
  expect(send(shown('pie1'), 4000).staysMs).toBeUndefined();
  expect(send(msgs.slideReleased(), 60_000).staysMs).toBe(SLIDE_DURATION_MS - 2000);
  expect(send(msgs.slideTimeEnded(), 65_000)).toMatchObject({slide: 'pie2', staysMs: undefined});
  // The image of the previous slide loads late.
  expect(send(shown('pie1'), 65_100).staysMs).toBeUndefined();
});

it('goes through the stories of a shelf, and closes after the last one', () => {
  const {send} = openReader();
  expect(send(msgs.tapBack()).slide).toBe('pie1');
  send(msgs.tapNext());
  expect(send(msgs.tapNext()).slide).toBe('cat1');
  expect(send(msgs.tapBack()).slide).toBe('pie1');
  expect(send(msgs.storySwiped(1)).slide).toBe('cat1');
  expect(send(msgs.tapNext()).text).toContain(closes);
});

it.each([
  ['uses a keyboard or prefers reduced motion', false],
  ['uses a screen reader', true],
])('never changes the slide by itself for a customer who %s', (_, withReader) => {
  const {send} = openReader(undefined, withReader);
  if (!withReader) {
    send(shown('pie1'));
    expect(send(msgs.autoplayTurnedOff()).text).toContain('reader/time');
  }
  expect(send(shown('pie1')).staysMs).toBeUndefined();
  send(msgs.tapNext());
  expect(send(shown('pie2'))).toMatchObject({slide: 'pie2', staysMs: undefined});
});

it('closes before its button opens the link', () => {
  const {text} = openReader().send(msgs.tapButton());
  expect(text.indexOf(closes)).toBeGreaterThan(-1);
  expect(text.indexOf('lumeco://restaurants', text.indexOf(closes))).toBeGreaterThan(text.indexOf(closes));
});

it.each([
  ['https://api.test/recipe?for={customerUUID}', 'https://api.test/recipe?for=a%26b'],
  ['https://api.test.evil/recipe?for={customerUUID}', 'https://api.test.evil/recipe?for='],
])('passes the customer’s id only to our own pages: %s', (link, opened) => {
  const {slides, ...story} = storyOf('pie', 1);
  const storyWithLink = {...story, slides: slides.map(slide => ({...slide, button: {title: '', link}}))};
  const {text} = openReader({storyId: 'pie', stories: [storyWithLink]}).send(msgs.tapButton());
  expect(text).toContain(`"url":"${opened}"`);
});

it('shows a slide as long as its video lasts, without waiting for the video to load', () => {
  const {send} = openReader();
  send(shown('pie1'), 1000);
  expect(send(msgs.videoStarted({id: 'pie1', lengthMs: 20_000}), 1500).staysMs).toBe(20_000);
  // The browser fires the event again when the video continues.
  expect(send(msgs.videoStarted({id: 'pie1', lengthMs: 20_000}), 9000).staysMs).toBeUndefined();
  send(msgs.slideHeld(), 11_500);
  expect(send(msgs.slideReleased(), 60_000).staysMs).toBe(10_000);
  send(msgs.tapNext());
  expect(send(msgs.videoStarted({id: 'pie1', lengthMs: 20_000})).staysMs).toBeUndefined();
  expect(send(shown('pie2')).staysMs).toBe(SLIDE_DURATION_MS);
});

it('loads the story of a link, also at the second attempt', () => {
  const {send} = openReader({storyId: 'cat'});
  expect(send(msgs.storyLoaded(makeErrorAnswer(0))).slide).toBe('FAILED');
  expect(send(msgs.tapRetry()).text).toContain('stories/cat');
  expect(send(msgs.storyLoaded(makeAnswer({stories: [storyOf('cat', 0)]}))).slide).toBe('OVER');
  expect(send(msgs.storyLoaded(makeErrorAnswer(404))).slide).toBe('OVER');
  expect(send(msgs.storyLoaded(makeAnswer({stories: [storyOf('cat', 1)]}))).slide).toBe('cat1');
});
