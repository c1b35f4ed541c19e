import {EIllustrations} from '@lmco/dsgn-sstm';
import {useMemo} from 'react';

/** Codes of filter cards that have a picture in the app itself. */
export const ImageCode = {DEFAULT: 'default', RESTAURANTS: 'readyFood', SHOPS: 'shopsFilter'} as const;

const pictures = {
  [ImageCode.DEFAULT]: EIllustrations.IllustrationJobsPlaceholder,
  [ImageCode.RESTAURANTS]: EIllustrations.IllustrationNoImageRTECard,
  [ImageCode.SHOPS]: EIllustrations.IllustrationMCartGoods,
} as const;

const hasPicture = (code: string): code is keyof typeof pictures => Object.hasOwn(pictures, code);

/** Picture of a filter card: the server's, or otherwise the app's picture for the code. */
export const useBackgroundCardImage = (code: string | undefined, uri: string | null | undefined) =>
  useMemo(
    () => (uri ? {uri} : pictures[code !== undefined && hasPicture(code) ? code : ImageCode.DEFAULT]),
    [code, uri],
  );
