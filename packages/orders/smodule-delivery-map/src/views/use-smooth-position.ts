import {useReducedMotion} from '@lmco/core-animation/views';
import {noop} from '@lmco/core-utils';
import type {MapPoint} from '@lmco/utils-map';
import {useEffect, useRef, useState} from 'react';

const DURATION_MS = 1200;
/** In milliseconds. Half of the usual frame rate is enough for such a slow movement. */
const STEP_MS = 30;
/**
 * In degrees. Over a longer distance the marker jumps, because the customer hasn't seen the courier go there.
 */
const MAX_GLIDE_DISTANCE = 0.02;

const easeInOut = (part: number): number => part * part * (3 - 2 * part);

/** Animates the way between two positions, because the server sends only the positions themselves. */
export const useSmoothPosition = (lat: number | undefined, lon: number | undefined): MapPoint | undefined => {
  const isReduced = useReducedMotion();
  const [shown, setShown] = useState<MapPoint>();
  const last = useRef<MapPoint>(undefined);
  useEffect(() => {
    const move = (point: MapPoint | undefined) => {
      last.current = point;
      setShown(point);
    };
    const from = last.current;
    if (lat === undefined || lon === undefined) {
      move(undefined);
      return noop;
    }
    const isFar = !from || Math.abs(from.lat - lat) + Math.abs(from.lon - lon) > MAX_GLIDE_DISTANCE;
    if (isFar || isReduced) {
      move({lat, lon});
      return noop;
    }
    const startedAt = Date.now();
    const timer = setInterval(() => {
      const part = Math.min(1, (Date.now() - startedAt) / DURATION_MS);
      const share = easeInOut(part);
      move({lat: from.lat + (lat - from.lat) * share, lon: from.lon + (lon - from.lon) * share});
      if (part === 1) clearInterval(timer);
    }, STEP_MS);
    return () => clearInterval(timer);
  }, [lat, lon, isReduced]);
  return shown;
};
