import {EIllustrations} from '@lmco/dsgn-sstm';
import {useMemo} from 'react';

export const EImageCode = {DEFAULT: 'default'} as const;

type Picture = (typeof EIllustrations)[keyof typeof EIllustrations];

/** Pictures of categories for which the server has none. */
export const FilterCardsLocalImageSources: Readonly<Record<string, Picture>> = {
  [EImageCode.DEFAULT]: EIllustrations.IllustrationJobsPlaceholder,
};

/** Prefers the picture from the server. */
export const useBackgroundJobCardImage = (code: string, uri: string | undefined) =>
  useMemo(
    () =>
      uri ? {uri} : (FilterCardsLocalImageSources[code] ?? FilterCardsLocalImageSources[EImageCode.DEFAULT]),
    [code, uri],
  );
