import {onceReconnected} from '@lmco/core-utils';
import type {CSSProperties, SyntheticEvent} from 'react';
import type {ImageSourcePropType} from 'react-native';
import {StyleSheet, View} from 'react-native';
import {fitOf} from './fits';
import type {FastImageView} from './images.types';

/** The app's own pictures come from the bundler as plain addresses. */
const uriOf = (source: ImageSourcePropType | string | undefined): string | undefined => {
  if (typeof source === 'string') return source;
  return typeof source === 'object' && !Array.isArray(source) ? source.uri : undefined;
};

const backgroundSizes = {
  fill: '100% 100%',
  cover: 'cover',
  contain: 'contain',
  'scale-down': 'contain',
} as const;

const pictureStyle = (
  fit: ReturnType<typeof fitOf>,
  cutAbove: number | undefined,
  placeholder: string | undefined,
): CSSProperties => ({
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  objectFit: fit,
  objectPosition: cutAbove === undefined ? undefined : `center ${cutAbove}%`,
  background: placeholder && `url("${placeholder}") center / ${backgroundSizes[fit]} no-repeat`,
});

/** In place of a picture that failed: browsers draw a broken one even where there is no address. */
const NOTHING = "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg'/%3E";

/** Pictures that wait for the internet, with what ends the waiting: who leaves the page waits no more. */
const waiting = new WeakMap<HTMLImageElement, () => void>();
const watchLeaving = (picture: HTMLImageElement | null) => () => {
  if (picture) waiting.get(picture)?.();
};

/** A plain picture element: long lists scroll best with what the browser loads, decodes and keeps by itself. */
export const FastImage: FastImageView = ({
  source,
  defaultSource,
  resizeMode,
  cutAbove,
  style,
  children,
  accessibilityLabel,
  onLoadStart: _onLoadStart,
  onLoad,
  onError,
  onLoadEnd,
  ...props
}) => {
  const uri = uriOf(source);
  const handleLoad = ({currentTarget}: SyntheticEvent<HTMLImageElement>) => {
    if (currentTarget.getAttribute('src') === NOTHING) return;
    // The placeholder would show through a picture with holes.
    currentTarget.style.background = 'none';
    onLoad?.({nativeEvent: {width: currentTarget.naturalWidth, height: currentTarget.naturalHeight}});
    onLoadEnd?.();
  };
  const handleError = (event: SyntheticEvent<HTMLImageElement>) => {
    const picture = event.currentTarget;
    picture.src = NOTHING;
    // In a tunnel many fail: they come with the network.
    waiting.set(
      picture,
      onceReconnected(() => picture.setAttribute('src', uri!)),
    );
    onError?.(event);
    onLoadEnd?.();
  };
  return (
    <View {...props} style={[styles.frame, style]}>
      {uri ? (
        <img
          alt={accessibilityLabel ?? ''}
          // Browsers paint nothing while they decode a large picture, not even the placeholder behind it.
          decoding={defaultSource ? 'sync' : 'async'}
          draggable={false}
          // Another picture in the same view must not show the one before it while it loads.
          key={uri}
          loading="lazy"
          onError={handleError}
          onLoad={handleLoad}
          ref={watchLeaving}
          src={uri}
          style={pictureStyle(fitOf(resizeMode), cutAbove, uriOf(defaultSource))}
        />
      ) : null}
      {children}
    </View>
  );
};

const styles = StyleSheet.create({frame: {overflow: 'hidden'}});
