import {e} from '@lmco/core-runtime';
import type {VideoFlags} from './ids';

const effects = e.effects(
  {
    /** Parses the VAST document of a video, and responds with `receiveVastResponse`. */
    PARSE_VAST: e.payload<VideoFlags>(),
  },
  'fmodule-ads-video-banner/effects',
);

export const makeParseVastEffect = effects.PARSE_VAST;
