import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';

export type PublicState = {readonly shouldShowAnnouncementDot: boolean};

export const favoritesDots = lateModule<Msg, PublicState>('favorites-announcement-dots', 'smodule');
export const {moduleId: favoritesDotsModuleId, id: favoritesDotsInstanceModuleId} = favoritesDots;
