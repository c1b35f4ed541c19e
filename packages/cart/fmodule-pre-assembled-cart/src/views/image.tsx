import {Photo} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {useWindowDimensions} from 'react-native';
import {SMALL_SCREEN_WIDTH} from '../constants';

type Props = {
  readonly source: {readonly uri: string} | undefined;
  /** Whether it is one of the small images, two of which are stacked beside the large ones. */
  readonly isSmall?: boolean;
};

const LARGE_SIZES = {wide: {width: 70, height: 70}, narrow: {width: 52, height: 52}};
const SMALL_SIZES = {wide: {width: 34, height: 34}, narrow: {width: 34, height: 25}};

/** The image of a product among several others. */
export const Image = memo(({source, isSmall = false}: Props) => {
  const isNarrow = useWindowDimensions().width <= SMALL_SCREEN_WIDTH;
  return (
    <Photo
      source={source}
      radius={isSmall ? 8 : 12}
      {...(isSmall ? SMALL_SIZES : LARGE_SIZES)[isNarrow ? 'narrow' : 'wide']}
    />
  );
});
