import {Config} from '@lmco/core-config';
import {EPaddings} from '@lmco/core-theme';
import {useIsScreenFocused} from '@lmco/utils-views';
import {createContext, memo, type PropsWithChildren, useContext} from 'react';
import {StyleSheet, View} from 'react-native';
import {getLoaderProps} from '../loading/get-loader-props';
import {Sweep} from './sweep';
import type {SweepProps} from './sweep.types';

const SweepContext = createContext<SweepProps>({});

/** Default shimmer settings for all skeletons inside. */
export const SkeletonContextProvider = SweepContext;

export interface SkeletonProps extends SweepProps, PropsWithChildren {
  /** The space between the shimmer and the edges of the parent. */
  padding?: number;
  borderRadius?: number;
  backgroundColor?: string;
}

/**
 * A shimmer over the given shapes while content loads. It adds no view around them and covers the whole
 * parent, which must have its own size.
 */
export const Skeleton = memo<SkeletonProps>(
  ({padding = EPaddings.x4, borderRadius, backgroundColor, children, ...sweep}) => {
    const inherited = useContext(SweepContext);
    const isFocused = useIsScreenFocused();
    if (Config.IS_AUTOTEST) return null;
    return (
      <>
        {children}
        <View {...getLoaderProps()} style={[styles.layer, {padding, borderRadius, backgroundColor}]}>
          <View style={styles.light}>{isFocused && <Sweep {...inherited} {...sweep} />}</View>
        </View>
      </>
    );
  },
);

/** A faster and narrower shimmer, for content that is being refreshed. */
export const RefreshShimmer = memo<SkeletonProps>(props => (
  <Skeleton padding={0} angle={0} duration={750} gradientWidth={75} {...props} />
));

const styles = StyleSheet.create({
  layer: {position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none'},
  light: {flex: 1, overflow: 'hidden'},
});
