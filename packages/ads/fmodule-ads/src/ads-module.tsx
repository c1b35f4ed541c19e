import type {SharedValue} from '@lmco/core-animation/views';
import {late, useSpawnedModule} from '@lmco/core-runtime/views';
import {type ReactNode, useState} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import type {Msg} from './messages';
import type {State} from './state';
import {hasContent} from './state';

export type AdsModuleProps = {
  readonly instanceID: string;
  /** Of the page around it: what `opensUnseen` also opens once the customer has scrolled away. */
  readonly scrollY?: SharedValue<number> | undefined;
  /** Of the outer container, which is there only with something to show. */
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string | undefined;
  /** Whoever started the placement ends it, so there is nothing to hand over. */
  readonly addOnDisposeCallback?: (dispose: () => void) => void;
  /** Something stands below it in sight: it opens only where nobody sees it. */
  readonly opensUnseen?: boolean;
  /** What stands below it was there before: it doesn't open in sight, however early it comes. */
  readonly isPlaceSeen?: boolean;
  /** False: it opens without a movement. */
  readonly animated?: boolean;
  /** Keeps its room while its views come. */
  readonly placeholder?: ReactNode;
};

let areViewsHere = false;

const AdsContent = late(
  async () => {
    const {AdsContent: View} = await import('./views/ads-content');
    areViewsHere = true;
    return View;
  },
  ({placeholder}) => placeholder,
);

const isShown = (state: State | undefined): boolean => state !== undefined && hasContent(state);

/** What a placement has to show. Its views come when there is something. */
export const AdsModule = (all: AdsModuleProps) => {
  const {addOnDisposeCallback: _, isPlaceSeen = false, ...props} = all;
  const [hasAds] = useSpawnedModule<State | undefined, Msg, boolean>(props.instanceID, isShown);
  const [isInTime] = useState(hasAds && areViewsHere);
  return hasAds ? <AdsContent {...props} isInTime={isInTime && !isPlaceSeen} /> : null;
};
