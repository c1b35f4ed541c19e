import {genModuleId, m, makeDispatchEffect} from '@lmco/core-runtime';

export type PublicState = {readonly shouldShowAnnouncementDot: boolean};

const msgs = m.messages({SET_IS_ANNOUNCEMENT_DOT_VISIBLE: m.payload<boolean>()});

// Awaits its feature: news in the favourites. Until it runs their tab has no dot.
export const favoritesDotsInstanceModuleId = genModuleId<unknown, PublicState>(
  'favorites-announcement-dots',
  'smodule',
);

export const publicFavoritesAnnouncementDotsApi = {
  setShouldShowDot: (isVisible: boolean) =>
    makeDispatchEffect(msgs.SET_IS_ANNOUNCEMENT_DOT_VISIBLE(isVisible), favoritesDotsInstanceModuleId),
};
