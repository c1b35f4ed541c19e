import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';

/** Storage key of the products that the dot announces. */
export const STORED_DOT_KEY = 'favorites-announcement-dot';

export type PublicState = {readonly shouldShowAnnouncementDot: boolean};

export type State = PublicState & {
  /** The dot has changed since the start, so the stored value is outdated. */
  readonly wasChanged: boolean;
  /** The products that were liked since the favourites were last opened, as far as they are known. */
  readonly products: readonly string[];
};

export const favoritesDots = lateModule<Msg, PublicState, undefined, State>(
  'favorites-announcement-dots',
  'smodule',
);
export const {moduleId: favoritesDotsModuleId, id: favoritesDotsInstanceModuleId} = favoritesDots;
