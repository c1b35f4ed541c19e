import type {SharedValue} from '@lmco/core-animation/views';
import {lateComponent, useSpawnedModule} from '@lmco/core-runtime/views';
import {type ReactNode, useState} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import type {Msg} from './messages';
import type {State} from './state';
import {hasContent} from './state';

export type AdsModuleProps = {
  readonly instanceID: string;
  /**
   * Scroll position of the screen. With `opensOnlyOffScreen`, the ad also opens once the customer has
   * scrolled past it.
   */
  readonly scrollY?: SharedValue<number> | undefined;
  /** Style of the outer container, which exists only if there is something to show. */
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string | undefined;
  /** Not used: the module that started the placement stops it. */
  readonly addOnDisposeCallback?: (dispose: () => void) => void;
  /** Whether visible content is below the ad, so that it may open only while its place is off screen. */
  readonly opensOnlyOffScreen?: boolean;
  /**
   * Whether the content below was there before the ad, so that the ad never opens while its place is visible.
   */
  readonly hasVisibleContentBelow?: boolean;
  /** False: the ad opens without an animation. */
  readonly animated?: boolean;
  /** Takes the place of the ad while its code loads. */
  readonly placeholder?: ReactNode;
};

let areViewsLoaded = false;

const AdsContent = lateComponent(
  async () => {
    const {AdsContent: View} = await import('./views/ads-content');
    areViewsLoaded = true;
    return View;
  },
  ({placeholder}) => placeholder,
);

const hasAdsContent = (state: State | undefined): boolean => state !== undefined && hasContent(state);

/** Shows the ads of a placement. The code of the views loads only if there are ads. */
export const AdsModule = (all: AdsModuleProps) => {
  const {addOnDisposeCallback: _, hasVisibleContentBelow = false, ...props} = all;
  const [hasAds] = useSpawnedModule<State | undefined, Msg, boolean>(props.instanceID, hasAdsContent);
  const [wasLoadedFirst] = useState(hasAds && areViewsLoaded);
  return hasAds ? <AdsContent {...props} wasLoadedFirst={wasLoadedFirst && !hasVisibleContentBelow} /> : null;
};
