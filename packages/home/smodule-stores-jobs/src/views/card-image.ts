import {EIllustrations} from '@lmco/dsgn-sstm';
import {useMemo} from 'react';

export const EImageCode = {DEFAULT: 'default'} as const;

type Picture = (typeof EIllustrations)[keyof typeof EIllustrations];

/** For categories whose picture hasn't come. */
export const FilterCardsLocalImageSources: Readonly<Record<string, Picture>> = {
  [EImageCode.DEFAULT]: EIllustrations.IllustrationJobsPlaceholder,
};

/** The picture that the service names wins. */
export const useBackgroundJobCardImage = (code: string, uri: string | undefined) =>
  useMemo(
    () =>
      uri ? {uri} : (FilterCardsLocalImageSources[code] ?? FilterCardsLocalImageSources[EImageCode.DEFAULT]),
    [code, uri],
  );
