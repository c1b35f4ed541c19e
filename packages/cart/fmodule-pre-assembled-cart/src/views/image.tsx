import {Photo} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {useWindowDimensions} from 'react-native';
import {SMALL_SCREEN_WIDTH} from '../constants';

type Props = {
  readonly source: {readonly uri: string} | undefined;
  /** One of those that stand two above each other beside the large ones. */
  readonly isSmall?: boolean;
};

const LARGE = {wide: {width: 70, height: 70}, narrow: {width: 52, height: 52}};
const SMALL = {wide: {width: 34, height: 34}, narrow: {width: 34, height: 25}};

/** A product among others, seen from afar. */
export const Image = memo(({source, isSmall = false}: Props) => {
  const isNarrow = useWindowDimensions().width <= SMALL_SCREEN_WIDTH;
  return (
    <Photo
      source={source}
      radius={isSmall ? 8 : 12}
      {...(isSmall ? SMALL : LARGE)[isNarrow ? 'narrow' : 'wide']}
    />
  );
});
