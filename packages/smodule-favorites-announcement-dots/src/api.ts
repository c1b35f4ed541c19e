import type {MessageOf} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';

export type PublicState = {readonly shouldShowAnnouncementDot: boolean};

const msgs = m.messages({SET_IS_ANNOUNCEMENT_DOT_VISIBLE: m.payload<boolean>()});

// Awaits its feature: smodule-favorites-announcement-dots itself. Until it runs the tab of the favourites has no dot.
const favoritesDots = singleModule<MessageOf<typeof msgs>, PublicState>(
  'favorites-announcement-dots',
  'smodule',
);
export const favoritesDotsInstanceModuleId = favoritesDots.id;

export const publicFavoritesAnnouncementDotsApi = {
  setShouldShowDot: (isVisible: boolean) =>
    favoritesDots.send(msgs.SET_IS_ANNOUNCEMENT_DOT_VISIBLE(isVisible)),
};
