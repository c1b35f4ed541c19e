import {runWhenReconnected} from '@lmco/core-utils';
import {type FastImageProps, ZivavoVavFastImage} from '@lmco/utils-images/views';
import {type ComponentType, useEffect, useState} from 'react';
import type {PictureSource} from './picture.types';
import {hasNoUrl, validateSource} from './source';

export interface ImageWithFallbackProps
  extends Pick<
    FastImageProps,
    'resizeMode' | 'cutAbove' | 'style' | 'testID' | 'onLayout' | 'onLoad' | 'onError' | 'children'
  > {
  source?: PictureSource;
  /** Shown if `source` has no URL, and while the picture loads. */
  defaultSource?: PictureSource;
  /** Shown if the picture failed to load. */
  errorSource?: PictureSource;
  errorComponent?: ComponentType;
}

/**
 * A picture that may have no URL or may fail to load. After a failure, it loads again only when `source`
 * changes or the connection is back. Pass the same `source` object on each render, otherwise a picture that
 * can't be loaded is requested each time.
 */
export const ImageWithFallback = ({
  source,
  defaultSource,
  errorSource,
  errorComponent: ErrorView,
  resizeMode = 'contain',
  onError,
  children,
  ...props
}: ImageWithFallbackProps) => {
  const [failure, setFailure] = useState({source, isFailed: false});
  const isNewSource = failure.source !== source;
  if (isNewSource) setFailure({source, isFailed: false});
  const isFailed = failure.isFailed && !isNewSource;
  useEffect(
    () => (isFailed ? runWhenReconnected(() => setFailure({source, isFailed: false})) : undefined),
    [isFailed, source],
  );
  const checked = validateSource(source);

  if (defaultSource && hasNoUrl(checked)) {
    return (
      <ZivavoVavFastImage
        {...props}
        source={defaultSource}
        defaultSource={defaultSource}
        resizeMode={resizeMode}
      />
    );
  }
  if (ErrorView && isFailed) return <ErrorView />;
  return (
    <ZivavoVavFastImage
      {...props}
      source={isFailed && errorSource ? errorSource : checked}
      defaultSource={defaultSource}
      resizeMode={resizeMode}
      onError={event => {
        onError?.(event);
        setFailure({source, isFailed: true});
      }}
    >
      {children}
    </ZivavoVavFastImage>
  );
};
