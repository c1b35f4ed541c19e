import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export type VideoFlags = {
  /** The VAST document of the video, as a data URL. */
  readonly vastURL: string;
};

export const videoBanner = multiModule<Msg, State, VideoFlags>('fmodule-ads-video-banner');
export const {moduleId} = videoBanner;
