import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';

/** Under which the device keeps what the dot is for. */
export const STORED_DOT_KEY = 'favorites-announcement-dot';

export type PublicState = {readonly shouldShowAnnouncementDot: boolean};

export type State = PublicState & {
  /** Something has been said since the start, so what the device has kept is older. */
  readonly isSet: boolean;
  /** What was liked since the favourites were last opened, as far as it is known. */
  readonly products: readonly string[];
};

export const favoritesDots = lateModule<Msg, PublicState, undefined, State>(
  'favorites-announcement-dots',
  'smodule',
);
export const {moduleId: favoritesDotsModuleId, id: favoritesDotsInstanceModuleId} = favoritesDots;
