import {runWhenReconnected} from '@lmco/core-utils';
import type {CSSProperties, SyntheticEvent} from 'react';
import type {ImageSourcePropType} from 'react-native';
import {StyleSheet, View} from 'react-native';
import {getObjectFit} from './fits';
import type {FastImageView} from './images.types';

/** Imported pictures are plain URL strings on the web. */
const getUri = (source: ImageSourcePropType | string | undefined): string | undefined => {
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
  fit: ReturnType<typeof getObjectFit>,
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

/** Replaces a picture that failed, because browsers show a broken-image icon even without a URL. */
const EMPTY_IMAGE = "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg'/%3E";

/**
 * Failed pictures that wait for the connection, with the function that cancels the wait when the picture is
 * unmounted.
 */
const waiting = new WeakMap<HTMLImageElement, () => void>();
const cancelRetryOnUnmount = (picture: HTMLImageElement | null) => () => {
  if (picture) waiting.get(picture)?.();
};

/** A plain `<img>`: long lists scroll best when the browser loads, decodes and caches the pictures. */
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
  const uri = getUri(source);
  const handleLoad = ({currentTarget}: SyntheticEvent<HTMLImageElement>) => {
    if (currentTarget.getAttribute('src') === EMPTY_IMAGE) return;
    // Otherwise the placeholder would be visible through transparent parts of the picture.
    currentTarget.style.background = 'none';
    onLoad?.({nativeEvent: {width: currentTarget.naturalWidth, height: currentTarget.naturalHeight}});
    onLoadEnd?.();
  };
  const handleError = (event: SyntheticEvent<HTMLImageElement>) => {
    const picture = event.currentTarget;
    picture.src = EMPTY_IMAGE;
    // Without a connection many pictures fail, so they are loaded again when it is back.
    waiting.set(
      picture,
      runWhenReconnected(() => picture.setAttribute('src', uri!)),
    );
    onError?.(event);
    onLoadEnd?.();
  };
  return (
    <View {...props} style={[styles.frame, style]}>
      {uri ? (
        <img
          alt={accessibilityLabel ?? ''}
          // With async decoding, browsers paint nothing while they decode a large picture, not even the
          // placeholder.
          decoding={defaultSource ? 'sync' : 'async'}
          draggable={false}
          // The key creates a new element for each URL, so the previous picture isn't shown while the next
          // one loads.
          key={uri}
          loading="lazy"
          onError={handleError}
          onLoad={handleLoad}
          ref={cancelRetryOnUnmount}
          src={uri}
          style={pictureStyle(getObjectFit(resizeMode), cutAbove, getUri(defaultSource))}
        />
      ) : null}
      {children}
    </View>
  );
};

const styles = StyleSheet.create({frame: {overflow: 'hidden'}});
