import type {Scope, Signal} from '@lmco/core-runtime';
import {createMemo, createSignal, untrack} from '@lmco/core-runtime';
import {useComputed, useSignal} from '@lmco/core-runtime/views';
import {TextMeasure} from '@lmco/dsgn-sstm';
import {CustomBadgeFontSpecs} from '@lmco/smodule-stores/views';
import {useMemo} from 'react';

export type BadgeMetric = {
  readonly width: number;
  readonly shortText: string;
  /** Number of badges on the screen that have this text. */
  readonly arc: number;
  readonly shouldShow?: boolean;
};
type MetricsMap = Readonly<Record<string, BadgeMetric>>;
type MetricsSignal = Signal<MetricsMap>;

/** The widths of badge texts. Badges with the same text share an entry. */
export const Metrics = {
  ellipsis: {char: '…', width: 0},
  // Badges don't grow with the system font, because a cover has limited room.
  fontSpec: {...CustomBadgeFontSpecs, allowFontScaling: false},
  map: createSignal<MetricsMap>({}),
};

const NARROW_SCREEN = 390;

/** Width of the row of badges on a cover. */
export const getBadgeContentWidth = (screenWidth: number): number =>
  screenWidth > NARROW_SCREEN ? 220 : 188;

export const getWidth = (text: string): number =>
  text === '' ? 0 : (untrack(Metrics.map)[text]?.width ?? 0);

const change = (map: MetricsSignal, text: string, part: Partial<BadgeMetric>): void => {
  const metrics = untrack(map);
  const known = metrics[text];
  if (known) map.set({...metrics, [text]: {...known, ...part}});
};

export const setShortText = (map: MetricsSignal, text: string, shortText: string): void =>
  change(map, text, {shortText});

export const freeMetric = (map: MetricsSignal, text: string): void => {
  const {[text]: known, ...others} = untrack(map);
  if (!known) return;
  map.set(known.arc > 1 ? {...others, [text]: {...known, arc: known.arc - 1}} : others);
};

/** Returns as much of the text as fits. */
export const shortenToWidth = (text: string, width: number, maxWidth: number): string => {
  if (width <= maxWidth) return text;
  const letterCount = Math.floor((text.length * (maxWidth - Metrics.ellipsis.width)) / width);
  return letterCount > 0 ? `${text.slice(0, letterCount).trimEnd()}${Metrics.ellipsis.char}` : '';
};

const measure = async (text: string, maxWidth: number): Promise<void> => {
  const [whole, ellipsis] = await TextMeasure.measureBatch(
    [text, Metrics.ellipsis.char].map(one => ({...Metrics.fontSpec, text: one})),
  );
  if (!whole || !ellipsis) return;
  Metrics.ellipsis.width = ellipsis.width;
  const shortText = shortenToWidth(text, whole.width, maxWidth);
  change(Metrics.map, text, {width: whole.width, shouldShow: shortText !== ''});
  setShortText(Metrics.map, text, shortText);
};

/** Registers another badge with this text. Call `freeMetric` when the badge unmounts. */
export const registerMetric = (text: string, maxWidth: number): void => {
  const metrics = untrack(Metrics.map);
  const known = metrics[text];
  Metrics.map.set({
    ...metrics,
    [text]: known ? {...known, arc: known.arc + 1} : {width: 0, shortText: text, arc: 1},
  });
  if (!known) void measure(text, maxWidth);
};

/** Whether the badge has enough room on its cover. `true` until its text has been measured. */
export const useMetricsShow = (text: string, scope?: Scope): boolean => {
  const memo = useMemo(
    () => createMemo(() => Metrics.map.get()[text]?.shouldShow !== false, scope),
    [text, scope],
  );
  return useSignal(memo).state;
};

export const useShortText = (text: string): string =>
  useComputed(() => Metrics.map.get()[text]?.shortText ?? text, [text]);
