import {e} from '@lmco/core-runtime';
import type {VideoFlags} from './ids';

const effects = e.effects(
  {
    /** Reads the description of a video, and answers with `receiveVastResponse`. */
    PARSE_VAST: e.payload<VideoFlags>(),
  },
  'fmodule-ads-video-banner/effects',
);

export const makeParseVastEffect = effects.PARSE_VAST;
